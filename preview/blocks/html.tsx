import { ScrollView } from 'react-native'
import { HtmlFrame } from '../../app/lq_oa/components/text/HtmlFrame'
import { HtmlTextView } from '../../app/lq_oa/components/text/HtmlTextView'
import type { BlockSample } from '../Blocks'

const text = `<h3>关于五一放假的通知</h3>
<p>各位同事：<b>5月1日至5月5日</b>放假，<span style="color:#e33">5月6日</span>正常上班。</p>
<table border="1" width="900"><tr><td>值班电话</td><td><a href="tel:13800000001">13800000001</a></td><td>分机</td></tr></table>
<p><a target="_self" href="https://www.lanque.example/help">使用帮助</a></p><img src="/images/yqhysyzd.png" width="900">`

/** What an attacker could write into a notice. Whatever part of it works requests an address with "stolen" in it. */
const hostile = `${text}
<script>new Image().src = '/stolen-by-script'; parent.postMessage('https://www.lanque.example/stolen-by-message', '*')</script>
<img src="/images/none.png" onerror="new Image().src = '/stolen-by-onerror'">
<svg onload="new Image().src = '/stolen-by-svg'"></svg>
<iframe src="/stolen-by-frame"></iframe><iframe srcdoc="<script>new Image().src = '/stolen-by-srcdoc'</script>"></iframe>
<object data="/stolen-by-object"></object><link rel="stylesheet" href="/stolen-by-style"><base href="/stolen-by-base/">
<MeTa http-equiv="refresh" content="0;url=/stolen-by-refresh">
<p><a href="javascript:void(new Image().src = '/stolen-by-link')">点击领奖</a></p>
<p><a href=" javascript:parent.location = '/stolen-by-blank'" target="_blank">再次领奖</a></p>
<form action="/stolen-by-form" target="_top"><input name="password" value="x"><button>重新登录</button></form>
<div><template shadowrootmode="open"><a href="/stolen-by-shadow">中奖名单</a></template></div>
<svg aria-label="奖品" height="40"><defs><a id="prize" href="/stolen-by-use"><rect width="300" height="40" /></a></defs><use href="#prize" /></svg>
<a href="/stolen-by-field"><form><input type="hidden" name="closest">领奖地址</form></a>`

export default [
  {
    name: 'HTML正文',
    render: () => (
      <ScrollView>
        <HtmlFrame html={hostile} fit />
      </ScrollView>
    ),
  },
  { name: 'HTML全页', render: () => <HtmlFrame html={text} /> },
  { name: 'HTML摘要', render: () => <HtmlTextView html={text} /> },
] satisfies BlockSample[]

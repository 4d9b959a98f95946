/*
 * Builds a table of how props react when the hero runs into them, strikes them or punches a worker
 * in front of them, each at three distances. Every measurement gets a new ring, so none affects
 * the next. The table is also the message of the final failure, so it appears in the test results.
 */
using Xunit.Abstractions;
namespace CornerOffice.Tests.Props;
public sealed class Probe(ITestOutputHelper o)
{
    [Fact]
    public void Measure()
    {
        var text = "";
        foreach (var t in (string[])["hot-desk", "file-trolley", "rolling-printer", "crate", "carton-stack", "statue", "gurney", "server-rack", "flat-pack-chair", "safe"])
        {
            text += $"\n{t}: ";
            foreach (var how in (string[])["run", "Punch", "Knee Kick", "Punch Up", "through"])
            {
                text += how + "=";
                foreach (var d in (float[])[0, 0.2f, 0.4f])
                {
                    using var ring = new Ring();
                    // The distance depends on the kind of contact and is counted from the hero. A
                    // punch with an offset of 0.2 puts the prop 1.25 away.
                    var x = how switch { "run" => 3, "through" => 2.4f, _ => 1.05f } + d + ring.Hero.X;
                    var prop = EngineObject.Instantiate(Assets.Find<GameObject>(t)!, new(x, 0, t == "server-rack" ? 0.9f : t == "safe" ? 0 : 0.25f), Quaternion.Identity);
                    // Collected before the blow, because destroyed parts can't be found
                    // afterwards.
                    var n = prop.GetComponentsInChildren<BreakableProp>().ToList();
                    ring.Run(0.6f);
                    if (how == "run") { ring.Hero.GameObject.Lead().Way = 1; ring.Run(1.5f); text += $"[{ring.Hero.X - x:0.0}]"; }
                    else if (how == "through") { ring.Send(ring.Hero.X + 1.1f); ring.Run(0.3f); for (var i = 0; i < 4; i++) { ring.Play("Punch"); ring.Run(0.5f); } }
                    else { ring.Play(how); ring.Run(1); }
                    text += prop != null && prop.GetComponentInChildren<DropMoneyOnDamage>() is { } s ? s.damageCount : t == "server-rack" ? (prop!.Transform.Find("Wires")!.GameObject.ActiveSelf ? 1 : 0) : n.Count(p => p == null);
                }
                text += " ";
            }
        }
        o.WriteLine(text); Assert.Fail(text);
    }
}

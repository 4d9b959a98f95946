namespace CornerOffice.Tests;

/// <summary>An input that a test controls. A pressed button is held until the test releases it.</summary>
internal sealed class Puppet : CharacterInput
{
    /// <summary>1 for right, -1 for left, and 0 to stand still.</summary>
    public int Way { get; set; }

    public bool Up { get; set; }
    public bool Down { get; set; }
    public bool Jump { get; set; }
    public bool Attack { get; set; }
    public bool Use { get; set; }

    /// <summary>Does nothing, because only the test moves a puppet. The base method would log an error.</summary>
    public override void ForcePlayerInputXZDirection(Vector3 direction, float time) { }

    protected override void OnFrame()
    {
        base.OnFrame();
        (left.IsHeld, right.IsHeld, up.IsHeld, down.IsHeld) = (Way < 0, Way > 0, Up, Down);
        (jump.IsHeld, primary.IsHeld, use.IsHeld) = (Jump, Attack, Use);
    }
}

namespace CornerOffice.Tests;

/// <summary>Has a figure do what a test says. What is pressed is held until it is let go. Its player counts as there.</summary>
internal sealed class Puppet : CharacterInput
{
    /// <summary>1 to the right, -1 to the left.</summary>
    public int Way { get; set; }

    public bool Up { get; set; }
    public bool Down { get; set; }
    public bool Jump { get; set; }
    public bool Attack { get; set; }
    public bool Use { get; set; }

    /// <summary>Seen from the side, that moves nobody.</summary>
    public override void ForcePlayerInputXZDirection(Vector3 direction, float time) { }

    protected override void OnFrame()
    {
        base.OnFrame();
        GetComponent<Unit>()?.ControllingPlayer?.Input.ControlSet.NoteTouch();
        (left.IsHeld, right.IsHeld, up.IsHeld, down.IsHeld) = (Way < 0, Way > 0, Up, Down);
        (jump.IsHeld, primary.IsHeld, use.IsHeld) = (Jump, Attack, Use);
    }
}

namespace CornerOffice.Character;

/// <summary>Makes the glue on a character dry.</summary>
public sealed class ReduceStickinessOverTime : Behaviour
{
    public float reduceSpeed = 0.1f;

    private ConsiderStickingBodyPart[] _stickyParts = [];

    protected override void OnBegin() => _stickyParts = GetComponentsInChildren<ConsiderStickingBodyPart>();

    protected override void OnFrame()
    {
        foreach (var part in _stickyParts) part.BecomeLessSticky(reduceSpeed);
    }
}

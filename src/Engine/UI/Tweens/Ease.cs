namespace CornerOffice.Engine;

/// <summary>How the speed of a tween changes over its time.</summary>
public enum Ease
{
    /// <summary>Fast at first, then slower.</summary>
    Out,
    Linear,
    In,
    InOut,

    /// <summary>Goes a little too far, and then back.</summary>
    OutBack,
}

internal static class Eases
{
    private const float Overshoot = 1.7f;

    /// <summary>
    /// Returns the progress of a tween, from 0 to 1, after a fraction of its time. With <see cref="Ease.OutBack"/>, the progress rises
    /// above 1 before the end.
    /// </summary>
    public static float At(this Ease ease, float time) => ease switch
    {
        Ease.Linear => time,
        Ease.In => time * time,
        Ease.InOut => time * time * (3 - 2 * time),
        Ease.OutBack => 1 - (1 - time) * (1 - time) * (1 - (Overshoot + 1) * time),
        _ => 1 - (1 - time) * (1 - time),
    };
}

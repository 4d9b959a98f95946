namespace CornerOffice.Engine;

/// <summary>How a tween spreads its way over its time.</summary>
public enum Ease
{
    /// <summary>Fast at first, gently into place.</summary>
    Out,
    Linear,
    In,
    InOut,

    /// <summary>A little too far, and back.</summary>
    OutBack,
}

internal static class Eases
{
    private const float Overshoot = 1.7f;

    /// <summary>The part of the way after a part of the time.</summary>
    public static float At(this Ease ease, float time) => ease switch
    {
        Ease.Linear => time,
        Ease.In => time * time,
        Ease.InOut => time * time * (3 - 2 * time),
        Ease.OutBack => 1 - (1 - time) * (1 - time) * (1 - (Overshoot + 1) * time),
        _ => 1 - (1 - time) * (1 - time),
    };
}

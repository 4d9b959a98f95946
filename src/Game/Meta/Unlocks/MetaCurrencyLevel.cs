namespace CornerOffice.Meta;

/// <summary>A stretch of banked cash. Reaching it pays expansion points.</summary>
public sealed class MetaCurrencyLevel
{
    /// <summary>From 1.</summary>
    public int level;

    public int expansionPointsEarned;
    public int levelCashSpan;
    public int cashMinValue;

    /// <summary>Where the next level begins.</summary>
    public int cashMaxValue;

    /// <summary>How far through the level so much cash is, from 0 to 1.</summary>
    public float GetProgress(int cashValue) =>
        cashMinValue == cashMaxValue ? 0 : Mathf.Clamp01((float)(cashValue - cashMinValue) / (cashMaxValue - cashMinValue));
}

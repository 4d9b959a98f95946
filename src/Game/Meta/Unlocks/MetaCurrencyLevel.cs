namespace CornerOffice.Meta;

/// <summary>A level of earned cash. Players who reach it get expansion points.</summary>
public sealed class MetaCurrencyLevel
{
    /// <summary>The number of the level, counted from 1.</summary>
    public int level;

    public int expansionPointsEarned;
    public int levelCashSpan;
    public int cashMinValue;

    /// <summary>The cash at which the next level begins.</summary>
    public int cashMaxValue;

    /// <summary>Returns how far an amount of cash is between the level's start and end, from 0 to 1.</summary>
    public float GetProgress(int cashValue) =>
        cashMinValue == cashMaxValue ? 0 : Mathf.Clamp01((float)(cashValue - cashMinValue) / (cashMaxValue - cashMinValue));
}

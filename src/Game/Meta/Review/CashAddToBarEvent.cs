namespace CornerOffice.Meta;

/// <summary>An amount of cash that flies to the review's cash bar, and the game time at which it started.</summary>
public readonly record struct CashAddToBarEvent(float timeAdded, int amountToAdd);

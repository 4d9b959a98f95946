namespace CornerOffice.Meta;

/// <summary>Cash on its way to the review's bar, and the game time at which it left.</summary>
public readonly record struct CashAddToBarEvent(float timeAdded, int amountToAdd);

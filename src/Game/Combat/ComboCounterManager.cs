namespace CornerOffice.Combat;

/// <summary>Has a combo counter for every player.</summary>
public sealed class ComboCounterManager : SingletonBehaviour<ComboCounterManager>
{
    public ComboCounter? GetComboCounter(Player player) => null;
}

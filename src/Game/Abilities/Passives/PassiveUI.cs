namespace CornerOffice.Abilities;

/// <summary>The icon of a player's passive in the HUD.</summary>
public sealed class PassiveUI : Behaviour
{
    [Authored] private Image _icon = null!;

    public void SetUp(PassiveData passive) => _icon.Sprite = passive.passiveIcon;
}

namespace CornerOffice.Abilities;

/// <summary>An owned passive in the HUD.</summary>
public sealed class PassiveUI : Behaviour
{
    [Authored] private Image _icon = null!;

    public void SetUp(PassiveData passive) => _icon.Sprite = passive.passiveIcon;
}

namespace CornerOffice.Abilities;

/// <summary>Shows the name of a passive that a player has just gained, and is destroyed after a second.</summary>
public sealed class PassivePopUp : Behaviour
{
    private const float ShownSeconds = 1;

    /// <summary>The images that take the player's colour.</summary>
    public List<Image> imagesToColor = [];

    public WorldSpaceSpringReveal springReveal = null!;

    [Authored] private Image _icon = null!;
    [Authored] private Text _passiveTitle = null!;
    [Authored] private EffectSoundBank? _appearSound;
    [Authored] private float _scaleAwayTime = 0.3f;

    protected override void OnBegin() => StartRoutine(ShowAndLeave());

    public void Setup(PassiveData passive, Player forPlayer)
    {
        _icon.Sprite = passive.passiveIcon;
        _passiveTitle.Value = passive.nameKey.Localise();
        foreach (var image in imagesToColor) image.Color = forPlayer.Details.Colors.playerUIColor;
    }

    private IEnumerator ShowAndLeave()
    {
        while (PlayerManager.PlayerCount == 0) yield return null;
        springReveal.SetVisible(true);
        _appearSound.Play();
        yield return Wait.Seconds(ShownSeconds);
        springReveal.SetVisible(false);
        Destroy(GameObject, _scaleAwayTime);
    }
}

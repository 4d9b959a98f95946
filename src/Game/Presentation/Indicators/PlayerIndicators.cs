namespace CornerOffice.Presentation;

/// <summary>The arrows that point at heroes below the screen.</summary>
public sealed class PlayerIndicators : PerPlayerHud<PlayerIndicators>
{
    /// <summary>The arrows by player index. Each is an image that takes the colour of its player.</summary>
    public List<RectTransform> indicators = [];

    /// <summary>
    /// Colours the arrows, and hides those without a player. The <see cref="OffScreenIndicators"/> of each hero shows the arrow when it
    /// is needed.
    /// </summary>
    public override void AdjustForPlayers()
    {
        for (var i = 0; i < indicators.Count; i++)
        {
            if (PlayerManager.GetPlayer(i) is { } player)
                indicators[i].RequireComponent<Image>().Color = player.Details.Colors.playerUIColor;
            else indicators[i].GameObject.SetActive(false);
        }
    }
}

namespace CornerOffice.Presentation;

/// <summary>The arrows that point at heroes below the picture.</summary>
public sealed class PlayerIndicators : PerPlayerHud<PlayerIndicators>
{
    /// <summary>By player index, each an image that takes its player's colour.</summary>
    public List<RectTransform> indicators = [];

    /// <summary>Only its hero switches an arrow on.</summary>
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

namespace CornerOffice.Abilities;

/// <summary>Keeps a panel in the middle of a player's share of the screen's width, and narrower than that share.</summary>
public sealed class SeatedPanel : UIComponent
{
    [Authored] private int _playerIndex;
    [Authored] private float _fullWidth = 900;
    [Authored] private float _margin = 32;

    protected override void OnLateFrame()
    {
        if (PlayerManager.GetPlayer(_playerIndex) is not { } player)
        {
            GameObject.SetActive(false);
            return;
        }
        var width = MathF.Min(_fullWidth, HudSeats.Place(RectTransform, PlayerManager.AllPlayers.IndexOf(player)) - _margin);
        if (RectTransform.Width != width) RectTransform.Width = width;
    }
}

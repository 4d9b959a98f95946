namespace CornerOffice.Flow;

/// <summary>A place at the title: who has taken it, or what to press to take it.</summary>
public sealed class PlayerSlot : Behaviour
{
    [Authored] private CanvasGroup _badge = null!;
    [Authored] private Image _seal = null!;
    [Authored] private GameObject _taken = null!;
    [Authored] private GameObject _withPad = null!;
    [Authored] private GameObject _withKeys = null!;
    [Authored] private GameObject _free = null!;
    [Authored] private Text _hint = null!;

    public void SetColor(Color color) => RequireComponent<Image>().BorderColor = _seal.Color = color;

    public void Show(Player? player, ActionSet joinControls)
    {
        var (isTaken, isOnPad) = (player != null, player != null && player.Input.AssignedDevice is { } pad && PlayerInput.IsAssigned(pad));
        _badge.Alpha = isTaken ? 1 : 0.35f;
        _free.SetActive(!isTaken);
        _taken.SetActive(isTaken);
        _withPad.SetActive(isOnPad);
        _withKeys.SetActive(!isOnPad);
        _hint.Player = joinControls;
    }
}

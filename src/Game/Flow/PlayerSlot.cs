/*
 * Sets a slot's objects from the arguments of each call and remembers no player, so Show must run
 * again when the player or their device changes.
 */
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
        _badge.Alpha = player == null ? 0.35f : 1;
        _free.SetActive(player == null);
        _taken.SetActive(player != null);
        // A null device counts as playing with keys, so a taken slot shows exactly one of these
        // two objects and a free slot neither.
        _withPad.SetActive(player != null && player.Input.AssignedDevice is not null);
        _withKeys.SetActive(player != null && player.Input.AssignedDevice is null);
        _hint.Player = joinControls;
    }
}

namespace CornerOffice.Engine;

/// <summary>Fades or disables all elements below it together.</summary>
public sealed class CanvasGroup : UIComponent
{
    [Authored] private float _alpha = 1;
    [Authored] private bool _interactable = true;
    [Authored] private bool _blocksPointer = true;

    /// <summary>The opacity of the group, 0 to 1. It is multiplied with that of the elements.</summary>
    public float Alpha { get => _alpha; set => _alpha = value; }

    /// <summary>Whether the controls in the group can be used.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>Whether the pointer notices the elements in the group. Otherwise it reaches what is behind them.</summary>
    public bool BlocksPointer { get => _blocksPointer; set => _blocksPointer = value; }
}

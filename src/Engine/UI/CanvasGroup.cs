namespace CornerOffice.Engine;

/// <summary>Fades or disables its element together with all elements inside it.</summary>
public sealed class CanvasGroup : UIComponent
{
    [Authored] private float _alpha = 1;
    [Authored] private bool _interactable = true;
    [Authored] private bool _blocksPointer = true;

    /// <summary>The opacity of the group, 0 to 1. The opacity of each element is multiplied by it.</summary>
    public float Alpha { get => _alpha; set => _alpha = value; }

    /// <summary>Whether the controls in the group can be used.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>Whether the elements in the group catch the pointer. If not, the pointer reaches what is behind them.</summary>
    public bool BlocksPointer { get => _blocksPointer; set => _blocksPointer = value; }
}

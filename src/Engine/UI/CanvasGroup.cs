namespace CornerOffice.Engine;

/// <summary>Fades or switches off all elements below as one.</summary>
public sealed class CanvasGroup : UIComponent
{
    [Authored] private float _alpha = 1;
    [Authored] private bool _interactable = true;
    [Authored] private bool _blocksPointer = true;

    /// <summary>Multiplies the opacity of all below.</summary>
    public float Alpha { get => _alpha; set => _alpha = value; }

    /// <summary>False keeps all controls below from being used.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>False lets the pointer through to what lies behind.</summary>
    public bool BlocksPointer { get => _blocksPointer; set => _blocksPointer = value; }
}

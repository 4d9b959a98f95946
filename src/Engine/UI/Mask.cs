namespace CornerOffice.Engine;

/// <summary>Shows the elements below only inside its rectangle, or only outside of it.</summary>
public sealed class Mask : UIComponent
{
    [Authored] private float _corner;
    [Authored] private float _softness;
    [Authored] private bool _isHole;

    /// <summary>The radius of its corners; half its size makes it round.</summary>
    public float Corner { get => _corner; set => _corner = value; }

    /// <summary>How wide the edge fades.</summary>
    public float Softness { get => _softness; set => _softness = value; }

    /// <summary>Cuts a hole instead.</summary>
    public bool IsHole { get => _isHole; set => _isHole = value; }
}

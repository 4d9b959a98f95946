namespace CornerOffice.Engine;

/// <summary>A window onto something taller or wider, which the wheel and dragging move.</summary>
public sealed class ScrollView : UIComponent
{
    [Authored] private RectTransform _content = null!;

    /// <summary>What is moved.</summary>
    public RectTransform Content { get => _content; set => _content = value; }

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float VerticalPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>0 at the left, 1 at the right.</summary>
    public float HorizontalPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}

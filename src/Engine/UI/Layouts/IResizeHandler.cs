namespace CornerOffice.Engine;

/// <summary>Called when the rectangle on the same object has a new size, before that is drawn.</summary>
public interface IResizeHandler
{
    void OnResize();
}

namespace CornerOffice.Engine;

/// <summary>A component that is told when the rectangle on its object has a new size, before the new size is drawn.</summary>
public interface IResizeHandler
{
    void OnResize();
}

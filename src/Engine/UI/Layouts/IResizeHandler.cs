namespace CornerOffice.Engine;

/// <summary>Told when the rectangle beside it has another size, before anybody sees it.</summary>
public interface IResizeHandler
{
    void OnResize();
}

namespace CornerOffice.Engine;

/// <summary>Shows a thing made of simple solids.</summary>
public sealed class Model : Renderer
{
    [Authored] private List<ModelPart> _parts = [];

    public IReadOnlyList<ModelPart> Parts
    {
        get => _parts;
        set => _parts = [.. value];
    }

    /// <summary>The box in the object's own space that holds all parts.</summary>
    public Bounds LocalBounds => throw new NotImplementedException();

    public override Bounds Bounds => throw new NotImplementedException();

    internal override void Draw(FrameData frame) => throw new NotImplementedException();
}

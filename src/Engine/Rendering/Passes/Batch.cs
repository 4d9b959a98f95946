namespace CornerOffice.Engine;

/// <summary>What must be alike for things to be drawn in one call.</summary>
/// <param name="Mesh">The surface.</param>
/// <param name="Shader">How it is coloured.</param>
/// <param name="Own">The material, when it has values that only one call can read.</param>
/// <param name="CastsShadows">Whether light stops at it.</param>
/// <param name="Turn">When it is drawn.</param>
/// <param name="Pattern">At the plain quality, the one pattern that its shader knows.</param>
internal readonly record struct BatchKey(Mesh Mesh, string Shader, Material? Own, bool CastsShadows, DrawTurn Turn, Pattern Pattern);

/// <summary>What hides others is drawn before them, so that hidden pixels are never lit.</summary>
internal enum DrawTurn
{
    Things,
    Walls,
    Background,

    /// <summary>Outside the picture: only its shadow is drawn.</summary>
    Never,
}

/// <summary>The solids of a frame that one draw call shows.</summary>
internal sealed class Batch(BatchKey key)
{
    private Instance[] _instances = new Instance[16];

    public BatchKey Key => key;
    public int Count { get; private set; }
    public ReadOnlySpan<Instance> Instances => _instances.AsSpan(0, Count);

    /// <summary>Where its instances begin among all of the frame.</summary>
    public int Start { get; set; }

    /// <summary>For how long nothing has needed it.</summary>
    public int EmptyFrames { get; private set; }

    public ref Instance Add()
    {
        if (Count == _instances.Length) Array.Resize(ref _instances, Count * 2);
        return ref _instances[Count++];
    }

    public void Clear()
    {
        EmptyFrames = Count == 0 ? EmptyFrames + 1 : 0;
        Count = 0;
    }
}

using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>The shape or image that the shader for effects draws into a triangle.</summary>
internal enum EffectShape
{
    Dot,
    Ribbon,
    Image,

    /// <summary>A cell of the <see cref="GlyphAtlas"/>. Positions on it are in pixels.</summary>
    Cell,

    Plain,

    /// <summary>Opaque at the lower edge, transparent at the upper one.</summary>
    Fade,
}

[StructLayout(LayoutKind.Sequential)]
internal struct EffectVertex
{
    public Vector3 Position;

    /// <summary>
    /// x and y are the position on the image or across the shape, z is the shape, and w is 1 when light is added instead of covering what
    /// is behind.
    /// </summary>
    public Vector4 Mark;

    public Color Color;
}

/// <summary>Flat things in the scene: sparks, ribbons, images and letters. They are drawn from far to near.</summary>
internal sealed class Effects
{
    private static readonly Comparison<Group> _farFirst = (a, b) => b.Distance.CompareTo(a.Distance);

    private readonly List<Group> _groups = [];
    private EffectVertex[] _vertices = new EffectVertex[1024];
    private int _count;
    private Vector3 _eye;
    private Vector3 _forward;

    /// <summary>Vertices that belong together and show the same image.</summary>
    public struct Group
    {
        public float Distance;

        /// <summary>The image, or null for cells of the atlas and for shapes without an image.</summary>
        public Texture? Image;

        public int Start;
        public int Count;
    }

    /// <summary>The direction in the world that points right on the screen, for things that face the camera.</summary>
    public Vector3 Right { get; private set; }

    public Vector3 Up { get; private set; }

    public Span<Group> Groups => CollectionsMarshal.AsSpan(_groups);
    public ReadOnlySpan<EffectVertex> Vertices => _vertices.AsSpan(0, _count);

    public void Clear(Transform camera)
    {
        (_count, _eye, _forward, Right, Up) = (0, camera.Position, camera.Forward, camera.Right, camera.Up);
        _groups.Clear();
    }

    /// <summary>Starts a group. All that is added next belongs to it, is sorted by this position, and shows this image.</summary>
    public void Begin(Vector3 at, Texture? image = null) =>
        _groups.Add(new() { Distance = Vector3.Dot(at - _eye, _forward), Image = image, Start = _count });

    public void SortFarToNear()
    {
        for (var i = 0; i < _groups.Count; i++)
        {
            ref var group = ref CollectionsMarshal.AsSpan(_groups)[i];
            group.Count = (i + 1 < _groups.Count ? _groups[i + 1].Start : _count) - group.Start;
        }
        _groups.Sort(_farFirst);
    }

    public void Dot(Vector3 at, float radius, Color color, bool addsLight)
    {
        var (x, y) = (Right * radius, Up * radius);
        Quad(at - x - y, at + x - y, at + x + y, at - x + y, new(-1, -1, 1, 1), EffectShape.Dot, color, color, addsLight);
    }

    /// <summary>Adds a short thin line around a point, for something that moves fast.</summary>
    public void Streak(Vector3 at, Vector3 along, float width, Color color, bool addsLight)
    {
        var (way, side) = (along / 2, Across(at, along) * (width / 2));
        Quad(at - way - side, at + way - side, at + way + side, at - way + side, new(0, -1, 1, 1), EffectShape.Ribbon, color.WithAlpha(0),
            color, addsLight);
    }

    /// <summary>Returns the direction across a ribbon that runs through a point, so that its full width faces the camera.</summary>
    public Vector3 Across(Vector3 at, Vector3 along) => Vector3.Cross(along, _eye - at).Normalized;

    /// <summary>
    /// Adds a quad from its four corners in order. The range on the image is (left, lower, right, upper). The first colour is at the left
    /// edge.
    /// </summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector4 range, EffectShape shape, Color left, Color right, bool addsLight)
    {
        if (_count + 6 > _vertices.Length) Array.Resize(ref _vertices, _vertices.Length * 2);
        var adds = addsLight ? 1 : 0;
        var va = new EffectVertex { Position = a, Mark = new(range.X, range.Y, (int)shape, adds), Color = left };
        var vb = new EffectVertex { Position = b, Mark = new(range.Z, range.Y, (int)shape, adds), Color = right };
        var vc = new EffectVertex { Position = c, Mark = new(range.Z, range.W, (int)shape, adds), Color = right };
        var vd = new EffectVertex { Position = d, Mark = new(range.X, range.W, (int)shape, adds), Color = left };
        (_vertices[_count], _vertices[_count + 1], _vertices[_count + 2]) = (va, vb, vc);
        (_vertices[_count + 3], _vertices[_count + 4], _vertices[_count + 5]) = (va, vc, vd);
        _count += 6;
    }
}

using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// Draws a ribbon along the path that the object has just taken. It starts at the newest position and ends at the oldest.
/// </summary>
public sealed class TrailRenderer : RibbonRenderer
{
    [Authored] private float _time = 0.3f;
    [Authored] private float _step = 0.05f;
    [Authored] private bool _emitting = true;

    private readonly List<Vector3> _points = [];
    private readonly List<float> _ends = [];
    private readonly List<Vector3> _fromObject = [];

    /// <summary>How many seconds a position stays part of the trail.</summary>
    public float Time { get => _time; set => _time = value; }

    /// <summary>Whether the trail gets new positions. Existing ones disappear in either case.</summary>
    public bool Emitting { get => _emitting; set => _emitting = value; }

    public int PositionCount => _points.Count;

    public override Bounds Bounds => BoundsOf(CollectionsMarshal.AsSpan(_points));

    /// <summary>Adds a position as if the object had just been there.</summary>
    public void AddPosition(Vector3 position)
    {
        _points.Add(position);
        _ends.Add(Engine.Time.Now + _time);
    }

    public void Clear()
    {
        _points.Clear();
        _ends.Clear();
    }

    protected override void OnLateFrame()
    {
        var old = 0;
        while (old < _ends.Count && _ends[old] <= Engine.Time.Now) old++;
        _points.RemoveRange(0, old);
        _ends.RemoveRange(0, old);

        var position = Transform.Position;
        if (_emitting && (_points.Count == 0 || Vector3.Distance(_points[^1], position) >= _step)) AddPosition(position);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    internal override void Draw(FrameData frame)
    {
        _fromObject.Clear();
        if (_emitting) _fromObject.Add(Transform.Position);
        for (var i = _points.Count - 1; i >= 0; i--) _fromObject.Add(_points[i]);
        if (_fromObject.Count > 1) DrawThrough(frame, CollectionsMarshal.AsSpan(_fromObject));
    }
}

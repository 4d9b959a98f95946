namespace CornerOffice.Character;

/// <summary>A tie that hangs from its knot, swings with the body, and flutters behind a runner.</summary>
public sealed class FlutteringTie : Behaviour
{
    private const float TeleportDistance = 1;

    /// <summary>
    /// The links from the knot down. The position of each link is its lower end, and the link reaches up to the one above it.
    /// </summary>
    [Authored] private List<Transform> _links = [];

    [Authored] private float _linkLength = 0.14f;

    /// <summary>The factor for gravity. It is above 1, because the tie would hardly ever hang down otherwise.</summary>
    [Authored] private float _gravityM = 2.5f;

    /// <summary>How strongly the air slows the tie down.</summary>
    [Authored] private float _drag = 7;

    /// <summary>How strongly the tie flutters in the wind.</summary>
    [Authored] private float _flutter = 1;

    /// <summary>The radius of the chest on which the tie lies.</summary>
    [Authored] private float _chestRadius = 0.16f;

    private Vector3[] _ends = [];
    private Vector3[] _velocities = [];
    private Vector3 _lastKnot;
    private float _gust;

    protected override void OnBegin()
    {
        _ends = new Vector3[_links.Count];
        _velocities = new Vector3[_links.Count];
        _gust = Random.Range(0f, 100f);
        HangDown();
    }

    protected override void OnLateFrame()
    {
        var knot = Transform.Position;
        if (Vector3.Distance(knot, _lastKnot) > TeleportDistance) HangDown();
        if (Time.Delta > 0) Swing(knot, (knot - _lastKnot) / Time.Delta, Time.Delta);
        _lastKnot = knot;
        PlaceLinks(knot);
    }

    private void HangDown()
    {
        _lastKnot = Transform.Position;
        for (var i = 0; i < _ends.Length; i++)
            (_ends[i], _velocities[i]) = (_lastKnot + Vector3.Down * (_linkLength * (i + 1)), Vector3.Zero);
    }

    private void Swing(Vector3 knot, Vector3 speed, float delta)
    {
        _gust += speed.Magnitude * delta;
        var above = knot;
        for (var i = 0; i < _ends.Length; i++)
        {
            var flap = Noise.GetPerlin(_gust * 1.7f - i * 0.4f) * speed.Magnitude * _flutter;
            var velocity = _velocities[i] + (Physics.Gravity * _gravityM + new Vector3(0, flap, flap * 2)) * delta;
            var end = _ends[i] + velocity * MathF.Exp(-_drag * delta) * delta;
            end = KeepOffChest(above + (end - above).Normalized * _linkLength);
            _velocities[i] = (end - _ends[i]) / delta;
            above = _ends[i] = end;
        }
    }

    /// <summary>
    /// Moves a point out of the chest and below the chin. A tie that flutters backward passes on the viewer's side, where it can be seen.
    /// </summary>
    private Vector3 KeepOffChest(Vector3 point)
    {
        var chest = Transform.Parent!;
        var height = Vector3.Dot(point - chest.Position, chest.Up);
        var axis = chest.Position + chest.Up * height;
        var aside = point - axis;
        if (aside.Magnitude < _chestRadius) aside = (aside + Vector3.Back * 0.05f).Normalized * _chestRadius;
        return axis + aside - chest.Up * MathF.Max(height - Transform.LocalPosition.Y, 0);
    }

    /// <summary>Turns every link along the tie. Its flat side is turned halfway to the viewer.</summary>
    private void PlaceLinks(Vector3 knot)
    {
        var above = knot;
        var flat = Transform.Forward + Vector3.Back;
        for (var i = 0; i < _ends.Length; i++)
        {
            var up = above - _ends[i];
            var face = flat - up * (Vector3.Dot(flat, up) / up.SqrMagnitude);
            _links[i].SetPositionAndRotation(_ends[i], Quaternion.LookRotation(face, up));
            above = _ends[i];
        }
    }
}

namespace CornerOffice.Presentation;

/// <summary>
/// Keeps all living heroes in the picture: steps back and aside just as far as it takes, softly, and shows no more of the
/// building's outside than it must. Sits on the camera, so it adds to what moves and shakes the rig.
/// </summary>
public sealed class CameraFraming : Behaviour
{
    /// <summary>How far from the heroes the edges of the picture stay: at the sides, and above and below.</summary>
    [Authored] private Vector2 _margin = new(4, 2.5f);

    [Authored] private float _nearest = 12;
    [Authored] private float _farthest = 33;

    /// <summary>What there is to see: the lower left corner and the upper right one.</summary>
    [Authored] private Vector2 _from = new(-17, -1);
    [Authored] private Vector2 _to = new(17, 9);

    /// <summary>How many seconds it looks ahead of runners.</summary>
    [Authored] private float _foresight = 0.7f;

    /// <summary>Slower than the rest, so that a fight that goes to and fro makes nobody seasick.</summary>
    [Authored] private Spring _lead = new(2.5f, 1, false);

    [Authored] private Spring2 _aim = new(9, 1, false);
    [Authored] private Spring _distance = new(3, 1, false);

    private Camera _camera = null!;
    private Transform _rig = null!;

    protected override void OnCreate()
    {
        _camera = RequireComponent<Camera>();
        _rig = Transform.Root;
    }

    protected override void OnBegin()
    {
        _aim.CurrentValue = _aim.Target = (Vector2)Transform.Position;
        _distance.CurrentValue = _distance.Target = -Transform.Position.Z;
    }

    protected override void OnLateFrame()
    {
        if (FindHeroes(out var from, out var to, out var speed))
        {
            var lead = new Vector2(_lead.Update(speed * _foresight), 0);
            Frame(from + lead - _margin, to + lead + _margin);
        }
        var aim = _aim.Update();
        Transform.LocalPosition = new Vector3(aim.X, aim.Y, -_distance.Update()) - _rig.Position;
    }

    /// <summary>The corners of the space in which the living heroes are, and how fast they run on average.</summary>
    private static bool FindHeroes(out Vector2 from, out Vector2 to, out float speed)
    {
        (from, to, speed) = (new(float.MaxValue, float.MaxValue), new(float.MinValue, float.MinValue), 0);
        var count = 0;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (!player.HasLivingHero) continue;
            var body = player.VontelHero!.Unit.Movement.Torso;
            var place = (Vector2)body.Transform.Position;
            (from, to) = (Vector2.Min(from, place), Vector2.Max(to, place));
            speed += (body.Velocity.X - speed) / ++count;
        }
        return count > 0;
    }

    private void Frame(Vector2 from, Vector2 to)
    {
        var perDistance = MathF.Tan(_camera.FieldOfView * Mathf.DegToRad / 2);
        var needed = MathF.Max((to.Y - from.Y) / 2, (to.X - from.X) / 2 / _camera.Aspect) / perDistance;
        var half = Mathf.Clamp(needed, _nearest, _farthest) * perDistance;
        _distance.Target = half / perDistance;
        _aim.Target = new(
            Place(_aim.Target.X, half * _camera.Aspect, from.X, to.X, _from.X, _to.X),
            Place(_rig.Position.Y, half, from.Y, to.Y, _from.Y, _to.Y));
    }

    /// <summary>As near to the wished place as the heroes allow, and then the building.</summary>
    private static float Place(float wish, float half, float from, float to, float start, float end)
    {
        var place = to - from > half * 2 ? (from + to) / 2 : Mathf.Clamp(wish, to - half, from + half);
        return end - start < half * 2 ? (start + end) / 2 : Mathf.Clamp(place, start + half, end - half);
    }
}

namespace CornerOffice.Weapons;

/// <summary>
/// Lights up the floor around a unit that winds up a heavy blow, as far as it will reach. It goes out once the blow is over and
/// its wielder can be shoved about again.
/// </summary>
public sealed class ReachMark : Behaviour
{
    /// <summary>
    /// The distance between two looks at the floor. Their places stay while the wielder moves, or a bump that is shorter would flicker.
    /// </summary>
    private const float ProbeDistance = 1;

    /// <summary>How far from a bend or an edge of the floor a piece of the light may end.</summary>
    private const float ProbeError = 0.01f;

    /// <summary>From the wielder's middle. The mark itself is 1 long.</summary>
    [Authored] private float _reach = 1;

    /// <summary>Whether the blow reaches as far behind the wielder as ahead.</summary>
    [Authored] private bool _reachesBehind;

    private Weapon _weapon = null!;

    /// <summary>The pieces of the light, one for each slope. The mark's own model comes first, and is enough for level floor.</summary>
    private readonly List<Model> _pieces = [];

    protected override void OnCreate()
    {
        _weapon = RequireComponentInParent<Weapon>();
        _pieces.Add(RequireComponent<Model>());
    }

    /// <summary>The hand carries it along, but it stays on the floor.</summary>
    protected override void OnLateFrame()
    {
        if (_weapon.Character is not { } wielder) return;
        var isShown = wielder.CurrentMovementState?.showWeaponType == _weapon.Type && CannotBeShoved(wielder);
        var ground = wielder.GameObject.GetOrAddComponent<ReachGround>();
        var lit = 0;
        if (isShown)
        {
            ground.Light(wielder);
            var (forward, length) = (ground.Direction * Vector3.Forward, MathF.Max(0, _reach - ground.LungedDistance));
            LightFloor(ground.Place, forward, length, ref lit);
            if (_reachesBehind) LightFloor(ground.Place, -forward, length, ref lit);
        }
        for (var i = 0; i < _pieces.Count; i++) _pieces[i].Enabled = i < lit;
    }

    private static bool CannotBeShoved(CharacterMovement wielder) => wielder.Health.IsRockHard || wielder.IsSteady;

    /// <summary>Lays a piece of the light on each slope between a place and the end of the reach.</summary>
    /// <param name="lit">How many pieces lie already.</param>
    private void LightFloor(Vector3 start, Vector3 forward, float length, ref int lit)
    {
        var (from, stretch) = (0f, new FloorStretch(0, start.Y, Rise: 0, IsFloor: true).FindNext(start, forward, 0));
        for (var distance = 0f; distance < length;)
        {
            var last = distance;
            distance = MathF.Min(FindNextProbe(start, forward, distance), length);
            if (stretch.FindNext(start, forward, distance) == stretch) continue;

            while (distance - last > ProbeError)
            {
                var middle = (last + distance) / 2;
                if (stretch.FindNext(start, forward, middle) == stretch) last = middle;
                else distance = middle;
            }
            if (stretch.IsFloor) LayPiece(lit++, start, forward, stretch, from, distance);
            (from, stretch) = (distance, stretch.FindNext(start, forward, distance));
        }
        if (stretch.IsFloor) LayPiece(lit++, start, forward, stretch, from, length);
    }

    private static float FindNextProbe(Vector3 start, Vector3 forward, float distance)
    {
        var place = Vector3.Dot(start, forward);
        return MathF.Floor((place + distance + ProbeError) / ProbeDistance + 1) * ProbeDistance - place;
    }

    private void LayPiece(int index, Vector3 start, Vector3 forward, FloorStretch stretch, float from, float to)
    {
        if (index == _pieces.Count) _pieces.Add(AddPiece());
        var place = _pieces[index].Transform;
        var way = forward + Vector3.Up * stretch.Rise;
        place.SetPositionAndRotation((start + forward * from).WithY(stretch.HeightAt(from)), Quaternion.LookRotation(way));
        place.LocalScale = new Vector3(1, 1, (to - from) * way.Magnitude) / Transform.Parent!.LossyScale.X;
    }

    private Model AddPiece()
    {
        var (first, piece) = (_pieces[0], new GameObject(Name).AddComponent<Model>());
        piece.Transform.SetParent(Transform.Parent);
        piece.Parts = first.Parts;
        piece.SharedMaterials = first.SharedMaterials;
        piece.CastsShadows = first.CastsShadows;
        return piece;
    }
}

namespace CornerOffice.Weapons;

/// <summary>
/// Lights up the floor that a unit's heavy attack will reach. The light goes out when the attack is over, or as soon as the unit can be
/// pushed again.
/// </summary>
public sealed class ReachMark : Behaviour
{
    /// <summary>
    /// The distance between two checks of the floor. They are at fixed positions in the world. Otherwise, the light on a slope shorter
    /// than this would appear and disappear as the unit moves.
    /// </summary>
    private const float ProbeDistance = 1;

    /// <summary>How exactly the light ends where the floor bends or stops.</summary>
    private const float ProbeError = 0.01f;

    /// <summary>The reach from the unit's middle. The mark's model is 1 long, and is stretched to the reach.</summary>
    [Authored] private float _reach = 1;

    /// <summary>Whether the attack reaches as far behind the unit as in front of it.</summary>
    [Authored] private bool _reachesBehind;

    private Weapon _weapon = null!;

    /// <summary>
    /// The models of the light, one for each flat or sloping part of the floor in each direction. The first is the mark's own, and the
    /// others are added when they are needed.
    /// </summary>
    private readonly List<Model> _pieces = [];

    protected override void OnCreate()
    {
        _weapon = RequireComponentInParent<Weapon>();
        _pieces.Add(RequireComponent<Model>());
    }

    /// <summary>The mark moves with the hand that holds the weapon, so it is put back onto the floor.</summary>
    protected override void OnLateFrame()
    {
        if (_weapon.Character is not { } wielder) return;
        var isShown = wielder.CurrentMovementState?.showWeaponType == _weapon.Type && CannotBeShoved(wielder);
        var ground = wielder.GameObject.GetOrAddComponent<ReachGround>();
        var lit = 0;
        if (isShown)
        {
            ground.Light(wielder);
            var forward = ground.Direction * Vector3.Forward;
            var length = MathF.Max(0, _reach - ground.LungedDistance);
            LightFloor(ground.Place, forward, length, ref lit);
            if (_reachesBehind) LightFloor(ground.Place, -forward, length, ref lit);
        }
        for (var i = 0; i < _pieces.Count; i++) _pieces[i].Enabled = i < lit;
    }

    private static bool CannotBeShoved(CharacterMovement wielder) => wielder.Health.IsRockHard || wielder.IsSteady;

    /// <summary>Lights the floor, flat or sloping, from a position to the end of the reach.</summary>
    private void LightFloor(Vector3 start, Vector3 forward, float length, ref int lit)
    {
        var from = 0f;
        var stretch = new FloorStretch(0, start.Y, Rise: 0, IsFloor: true).FindNext(start, forward, 0);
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
        var first = _pieces[0];
        var piece = new GameObject(Name).AddComponent<Model>();
        piece.Transform.SetParent(Transform.Parent);
        piece.Parts = first.Parts;
        piece.SharedMaterials = first.SharedMaterials;
        piece.CastsShadows = first.CastsShadows;
        return piece;
    }
}

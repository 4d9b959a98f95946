namespace CornerOffice.Character;

/// <content>Sets the build, the health and the clothes that an archetype gives a new hero.</content>
public sealed partial class CharacterMovement
{
    private const string BigHeadPassive = "Big Head";
    private const float JoggerLegGrowth = 0.07f;

    /// <summary>
    /// How far a big head is moved down. The neck is a part of the head and grows with it, and this hides the extra length.
    /// </summary>
    private static readonly Vector3 _bigHeadSink = new(0, -0.025f, 0);

    public void SetupArchitype(OfficeArchitype architype)
    {
        ShapeBody(architype);
        if (architype.startingPassives is [{ Name: BigHeadPassive }, ..]) MakeHeadBig();
        if (LevelManager.Level != LevelInfo.OpenWorld) _health.SetMaxHealth(architype.startingHealth);
        _health.Reset();
        if (architype.WeaponToKeepEquipped is { } weapon) WeaponVisibility.SetAlwaysShownWeaponType(weapon);
        foreach (var decoration in GetComponentsInChildren<CharacterDecoration>(includeInactive: true))
            if (IsWorn(decoration.type, architype) is { } isWorn) decoration.GameObject.SetActive(isWorn);
    }

    /// <summary>Makes the head bigger and the neck weaker. Each further call does so again.</summary>
    public void MakeHeadBig()
    {
        ShiftJoint(_head, _bigHeadSink);
        Scale(1.3f, _head);
        _physics.ReduceHeadJointForcesPermanently(0.5f);
    }

    /// <summary>Returns whether a hero wears this kind of decoration, or null if neither the archetype nor the level decides it.</summary>
    private static bool? IsWorn(DecorationType type, OfficeArchitype architype) => type switch
    {
        DecorationType.Tie => architype.showTie,
        DecorationType.BrainChip => architype.showBrainChip,
        DecorationType.LabCoat => architype.showLabCoat,
        DecorationType.GooglyEyes => LevelManager.Level?.googlyEyesSizeM > 0,
        _ => null,
    };

    private void ShapeBody(OfficeArchitype architype)
    {
        if (architype == OfficeArchitype.EgoManiac) ShapeEgoManiac();
        else if (architype == OfficeArchitype.Weeb) ShapeSlight(torsoM: 0.9f);
        else if (architype == OfficeArchitype.Jogger) ShapeJogger();
        else if (architype == OfficeArchitype.BeefCake) ShapeBeefCake();
        else if (architype == OfficeArchitype.Saitama) Scale(new Vector3(0.82f, 1.03f, 0.82f), _head);
    }

    private void ShapeEgoManiac()
    {
        ShiftJoint(_head, _bigHeadSink);
        Scale(1.2f, _head);
    }

    private void ShapeSlight(float torsoM)
    {
        Scale(torsoM, _torso);
        Scale(1.12f, _head);
    }

    private void ShapeJogger()
    {
        ShapeSlight(torsoM: 0.866f);
        Scale(1.25f, _leftThigh, _rightThigh);
        Scale(0.93f, _leftLeg, _rightLeg);
        _extraHeight += JoggerLegGrowth;
    }

    private void ShapeBeefCake()
    {
        ShiftJoint(_leftShoulder, new(-0.03f, 0.03f, 0));
        ShiftJoint(_rightShoulder, new(0.03f, 0.03f, 0));
        ShiftJoint(_leftArm, Vector3.Zero);
        ShiftJoint(_rightArm, Vector3.Zero);
        ShiftJoint(_head, new(0, 0.02f, 0));
        Transform.LocalScale = _torso.Transform.LocalScale * 1.1f;
        Scale(1.1f, _spine1);
        Scale(1.15f, _spine2);
        Scale(0.74f, _head);
        Scale(new Vector3(0.9f, 0.75f, 0.9f), _leftShoulder, _rightShoulder);
        Scale(new Vector3(1, 0.9f, 1), _leftThigh, _rightThigh);
        Scale(0.93f, _leftLeg, _rightLeg);
        IgnoreColliderGroups.IgnoreColliders(_leftShoulder.GameObject, _head.GameObject, ignore: true);
        IgnoreColliderGroups.IgnoreColliders(_rightShoulder.GameObject, _head.GameObject, ignore: true);
    }

    /// <summary>Moves the point at which a part is attached to its joint's connected body.</summary>
    private static void ShiftJoint(Rigidbody part, Vector3 offset) => part.RequireComponent<ConfigurableJoint>().ConnectedAnchor += offset;

    private static void Scale(float m, params ReadOnlySpan<Rigidbody> parts) => Scale(Vector3.One * m, parts);

    private static void Scale(Vector3 m, params ReadOnlySpan<Rigidbody> parts)
    {
        foreach (var part in parts) part.Transform.LocalScale = Vector3.Scale(part.Transform.LocalScale, m);
    }
}

namespace CornerOffice.Weapons;

/// <summary>A kind of weapon, and how it is held. The type None changes nothing, and the type Hide Weapons empties the hands.</summary>
public sealed partial class WeaponType : ScriptableEnum
{
    public enum WeaponAttachTo
    {
        RightHand,
        LeftHand,

        /// <summary>One copy in each hand.</summary>
        BothHands,

        /// <summary>A weapon with a body of its own, connected to the hands by joints.</summary>
        JointBased,
    }

    public Weapon? prefab;

    /// <summary>What the hand holds after the weapon has broken, or null if the hand is empty then.</summary>
    public Weapon? prefabOnceBroken;

    public Vector3 localPosition;
    public Vector3 localEulerAngles;
    public WeaponAttachTo attachedTo;

    // How the hands hold a weapon that is held by joints.
    public bool leftHandMotionFreeze;
    public float leftHandMotionDrive;
    public float leftHandAngularDrive;
    public bool rightHandMotionFreeze;
    public float rightHandMotionDrive;
    public float rightHandAngularDrive;

    protected override IEnumerable<string> FindFaults()
    {
        foreach (var fault in base.FindFaults()) yield return fault;
        if (prefab == null && Name is not ("None" or "Hide Weapons")) yield return $"{Name} has no prefab to put in the hand";
        if (prefab is { weaponCanBeBroken: true } && prefabOnceBroken == null && prefab.GetComponentInChildren<ReachMark>(true) != null)
            yield return $"{Name} can break and has a ReachMark, so it needs a prefabOnceBroken with a ReachMark, too";
    }
}

namespace CornerOffice.Character;

/// <summary>Lets all colliders of some objects pass through all colliders of others.</summary>
public sealed class IgnoreColliderGroups : Behaviour
{
    public GameObject[] colliderGroup1 = [];
    public GameObject[] colliderGroup2 = [];
    public bool ignoreOnStart = true;
    public bool ignoreOnAwake;
    public bool setToIgnore = true;

    protected override void OnCreate()
    {
        if (ignoreOnAwake) IgnoreColliders();
    }

    protected override void OnBegin()
    {
        if (ignoreOnStart) IgnoreColliders();
    }

    public void IgnoreColliders() => SetAll(setToIgnore);
    public void IgnoreColliders(Collider[] collidersToIgnore) =>
        IgnoreColliders(GetComponentsInChildren<Collider>(), collidersToIgnore, setToIgnore);
    public void UnignoreColliders() => SetAll(ignore: false);
    public void UnignoreColliders(Collider[] colliders) => IgnoreColliders(GetComponentsInChildren<Collider>(), colliders, ignore: false);

    /// <summary>Lets the colliders of two groups pass through each other, or makes them collide again.</summary>
    public static void IgnoreColliders(IReadOnlyList<Collider> group1, IReadOnlyList<Collider> group2, bool ignore)
    {
        foreach (var a in group1)
            foreach (var b in group2)
                if (a != null && b != null && a != b) Physics.IgnoreCollision(a, b, ignore);
    }

    public static void IgnoreColliders(GameObject group1, GameObject group2, bool ignore) =>
        IgnoreColliders(group1.GetComponentsInChildren<Collider>(true), group2.GetComponentsInChildren<Collider>(true), ignore);

    /// <summary>
    /// Lets the colliders of two groups pass through each other for a number of seconds. Afterwards they collide again, even if the
    /// caller has been destroyed.
    /// </summary>
    public static void IgnoreColliders(IReadOnlyList<Collider> group1, IReadOnlyList<Collider> group2, float ignoreTime) =>
        CoroutineUtils.StartCoroutine(IgnoreFor(group1, group2, ignoreTime));

    public static void IgnoreColliders(GameObject group1, GameObject group2, float ignoreTime) =>
        IgnoreColliders(group1.GetComponentsInChildren<Collider>(true), group2.GetComponentsInChildren<Collider>(true), ignoreTime);

    private static IEnumerator IgnoreFor(IReadOnlyList<Collider> group1, IReadOnlyList<Collider> group2, float seconds)
    {
        IgnoreColliders(group1, group2, true);
        yield return Wait.Seconds(seconds);
        IgnoreColliders(group1, group2, false);
    }

    private void SetAll(bool ignore)
    {
        foreach (var a in colliderGroup1)
            foreach (var b in colliderGroup2) IgnoreColliders(a, b, ignore);
    }
}

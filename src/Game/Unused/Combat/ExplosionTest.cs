namespace CornerOffice.Combat;

/// <summary>A test for developers: P shows an explosion, which does no damage.</summary>
public sealed class ExplosionTest : Behaviour
{
    [Template] public GameObject explosionPrefab = null!;

    protected override void OnFrame()
    {
        if (!Runtime.IsDebug || !Input.WasPressed(Key.P)) return;
        Destroy(Instantiate(explosionPrefab, new Vector3(0, -18.5f, 0), Transform.Rotation), 4);
    }
}

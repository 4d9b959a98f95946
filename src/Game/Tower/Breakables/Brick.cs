namespace CornerOffice.Tower;

/// <summary>A solid block that, struck hard enough and often enough, leaves loose pieces in its place.</summary>
public sealed class Brick : Behaviour
{
    /// <summary>Switched off until the smash. Its children are the pieces.</summary>
    public GameObject gibHolder = null!;
    public EffectSoundBank? smashSounds;

    /// <summary>Outlives the brick, until the rest of the wall is gone too.</summary>
    public NavMeshObstacleAutoDestroy? NavMeshObstacleToDestroy;

    /// <summary>Neighbours that fall with it.</summary>
    public Rigidbody[] becomeLoose = [];

    [Authored] private float _forceBreakThreshold = 1;
    [Authored] private int _impactCountRequiredForBreak = 1;
    [Authored] private bool _brickBreakDustEffect;
    [Authored] private List<Behaviour> _behavioursToDisable = [];

    private int _impactCount;

    public void Smash(Rigidbody? smasher, Vector3 position, float collisionMagnitude, Vector3 force, float explosiveForce)
    {
        if (!Enabled || collisionMagnitude < _forceBreakThreshold || ++_impactCount < _impactCountRequiredForBreak) return;
        foreach (var behaviour in _behavioursToDisable) behaviour.Enabled = false;
        if (NavMeshObstacleToDestroy != null)
        {
            NavMeshObstacleToDestroy.Transform.SetParent(Transform.Parent);
            NavMeshObstacleToDestroy.StartCheckingIfCanDestroy();
        }
        ScatterPieces(force, explosiveForce);
        smashSounds.Play();
        foreach (var neighbour in becomeLoose)
            if (neighbour != null && neighbour.IsKinematic) Loosen(neighbour, force * Random.Range(0.2f, 0.5f), explosiveForce);
        if (_brickBreakDustEffect) EffectsController.BrickBreakDust(Transform.Position, force.Normalized.PlusY(0.3f));
        Enabled = false;
        Destroy(GameObject);
    }

    private static void Loosen(Rigidbody body, Vector3 velocity, float explosiveForce)
    {
        body.IsKinematic = false;
        body.Velocity = velocity + Random.OnUnitSphere * explosiveForce;
    }

    private void ScatterPieces(Vector3 force, float explosiveForce)
    {
        gibHolder.Transform.SetParent(Transform.Parent);
        gibHolder.SetActive(true);
        foreach (var piece in gibHolder.GetComponentsInChildren<Rigidbody>(includeInactive: true))
        {
            piece.GameObject.SetActive(true);
            Loosen(piece, force * Random.Range(0.2f, 1f), explosiveForce);
            piece.AngularVelocity += Random.OnUnitSphere * explosiveForce;
            piece.Transform.SetParent(Transform.Parent);
        }
    }
}

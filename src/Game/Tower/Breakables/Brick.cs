namespace CornerOffice.Tower;

/// <summary>A solid block that breaks into loose pieces once it has been hit hard enough and often enough.</summary>
public sealed class Brick : Behaviour
{
    /// <summary>The parent of the pieces. Disabled until the brick breaks.</summary>
    public GameObject gibHolder = null!;
    public EffectSoundBank? smashSounds;

    /// <summary>
    /// Blocks the paths of characters through the wall. It remains when the brick is gone, until the rest of the wall is gone, too.
    /// </summary>
    public NavMeshObstacleAutoDestroy? NavMeshObstacleToDestroy;

    /// <summary>Neighbouring bodies that come loose when the brick breaks.</summary>
    public Rigidbody[] becomeLoose = [];

    /// <summary>The minimum speed of a hit that counts, in units per second.</summary>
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

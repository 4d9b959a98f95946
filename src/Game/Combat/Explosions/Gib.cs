namespace CornerOffice.Combat;

/// <summary>A piece of something broken. It shrinks and disappears at the end of its life.</summary>
public sealed class Gib : Behaviour
{
    /// <summary>The life in seconds. Each piece gets up to half as much in addition.</summary>
    public float life = 5;

    /// <summary>How many seconds before the end of its life the piece begins to shrink.</summary>
    public float shrinkTime = 2;

    [NotAuthored] public Vector3 startScale = Vector3.One;

    /// <summary>The delay in seconds before the piece's life begins to run out.</summary>
    [Authored] private float _shrinkDelay;

    public float ShrinkDelay => _shrinkDelay;

    protected override void OnBegin()
    {
        life *= 1 + 0.5f * Random.Value;
        startScale = Transform.LocalScale;
    }

    protected override void OnFrame()
    {
        if (_shrinkDelay > 0)
        {
            _shrinkDelay -= Time.Delta;
            return;
        }
        life -= Time.Delta;
        if (life <= 0) Destroy(GameObject);
        else if (life < shrinkTime) Transform.LocalScale = startScale * (life / shrinkTime);
    }
}

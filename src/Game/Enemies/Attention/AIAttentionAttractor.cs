namespace CornerOffice.Enemies;

/// <summary>A noise that characters can notice, with its position, range, priority and duration.</summary>
public sealed class AIAttentionAttractor : Behaviour
{
    public enum AttractionPriority
    {
        None = 0,
        Suspicious = 2,
        Alarming = 4,

        /// <summary>Soldiers fire at the noise.</summary>
        Threatening = 6,

        /// <summary>Soldiers run away from the noise.</summary>
        Terrifying = 25,
    }

    /// <summary>The distance within which characters can hear the noise.</summary>
    [Authored] private float _range = 10;

    /// <summary>Whether the noise moves with the prop that made it.</summary>
    [Authored] private bool _mustFollow;

    [Authored] private AttractionPriority _attractionType;

    /// <summary>Seconds for which the noise lasts.</summary>
    [Authored] private float _lifeTime = 4;

    private readonly List<AIAttention> _attentionsAttracted = [];
    private Vector3 _startPosition;
    private Transform? _followTransform;

    public float Range => _range;
    public bool MustFollow => _mustFollow;
    public AttractionPriority Priority => _attractionType;
    public Vector3 Position => _followTransform != null ? _followTransform.Position : _startPosition;

    protected override void OnCreate() => _startPosition = Transform.Position;

    protected override void OnFrame()
    {
        if (_followTransform != null) Transform.Position = _followTransform.Position;
        _lifeTime -= Time.Delta;
        if (_lifeTime <= 0) Destroy(GameObject);
    }

    protected override void OnDisable()
    {
        foreach (var attention in _attentionsAttracted)
        {
            if (attention != null) attention.Forget(this);
        }
        _attentionsAttracted.Clear();
    }

    public void RegisterAttention(AIAttention attention) => _attentionsAttracted.Add(attention);
    public void RemoveAttention(AIAttention attention) => _attentionsAttracted.Remove(attention);
    public void SetValues(float range, float life) => (_range, _lifeTime) = (range, life);
    public void Follow(Transform? followed) => _followTransform = followed;
}

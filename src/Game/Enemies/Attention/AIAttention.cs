using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Enemies;

/// <summary>
/// Lets a character notice noises. The character must be able to hear a noise at the moment when the noise begins, and then reacts until
/// the noise ends.
/// </summary>
public sealed class AIAttention : Behaviour
{
    /// <summary>Subtracted from the distance to a noise, so that the ground which the head touches doesn't block the noise.</summary>
    private const float HeadRadius = 0.2f;

    private readonly List<AIAttentionAttractor> _attentionAttractors = [];
    private CharacterMovement? _movement;
    private bool _hasBegun;

    public Vector3 Position => _movement != null ? _movement.Head.WorldCenterOfMass : Transform.Position;

    protected override void OnBegin()
    {
        _movement = GetComponent<CharacterMovement>();
        _hasBegun = true;
        Register();
    }

    protected override void OnEnable()
    {
        if (_hasBegun) Register();
    }

    protected override void OnDisable()
    {
        if (AIAttentionManager.HasInstance) AIAttentionManager.Instance.RemoveAttention(this);
    }

    public bool AttentionIsBeingAttracted() => _attentionAttractors.Count > 0;

    public bool AttentionIsBeingAttracted([NotNullWhen(true)] out AIAttentionAttractor? attractor)
    {
        attractor = AttentionIsBeingAttracted() ? _attentionAttractors[0] : null;
        return attractor is not null;
    }

    /// <summary>
    /// Adds a noise if the character can hear it. It is put before the first noise that has a lower priority or is further away.
    /// </summary>
    public void TryAttractAttention(AIAttentionAttractor newAttractor)
    {
        if (_attentionAttractors.Contains(newAttractor)) return;
        var way = Position - newAttractor.Position;
        var distance = way.Magnitude;
        if (distance >= newAttractor.Range) return;
        if (distance > HeadRadius && Physics.Raycast(newAttractor.Position, way, distance - HeadRadius, LayerMasks.Ground)) return;

        var index = 0;
        while (index < _attentionAttractors.Count && StaysAhead(_attentionAttractors[index], newAttractor.Priority, distance)) index++;
        _attentionAttractors.Insert(index, newAttractor);
        newAttractor.RegisterAttention(this);
    }

    public void Forget(AIAttentionAttractor attractor) => _attentionAttractors.Remove(attractor);

    private bool StaysAhead(AIAttentionAttractor known, AIAttentionAttractor.AttractionPriority priority, float distance) =>
        known.Priority >= priority && Vector3.Distance(Position, known.Position) <= distance;

    private void Register()
    {
        if (AIAttentionManager.HasInstance) AIAttentionManager.Instance.RegisterAttention(this);
    }
}

namespace CornerOffice.Enemies;

/// <summary>Makes noises, and offers each to everybody who can notice one.</summary>
public sealed class AIAttentionManager : SingletonBehaviour<AIAttentionManager>
{
    /// <summary>The noise of a shot.</summary>
    [Authored, Template] private AIAttentionAttractor _attractorPreab = null!;

    private readonly List<AIAttention> _attensions = new(50);

    public void RegisterAttention(AIAttention attention)
    {
        Log.Info($"RegisterAttention  {_attensions.Count}");
        _attensions.Add(attention);
    }

    public void RemoveAttention(AIAttention attention) => _attensions.Remove(attention);

    /// <summary>Whatever priority is asked for, the noise has that of the manager's template.</summary>
    public void CreateAttractor(
        float range, float life, Vector3 position, AIAttentionAttractor.AttractionPriority priority, Transform? followTransform)
    {
        var attractor = Make(_attractorPreab, position, followTransform);
        attractor.SetValues(range, life);
        Offer(attractor);
    }

    public void CreateAttractor(AIAttentionAttractor attractorPrefab, Vector3 position, Transform? followTransform) =>
        Offer(Make(attractorPrefab, position, followTransform));

    private AIAttentionAttractor Make(AIAttentionAttractor template, Vector3 position, Transform? followTransform)
    {
        var attractor = Instantiate(template, position, Quaternion.Identity, Transform);
        attractor.Follow(followTransform);
        return attractor;
    }

    private void Offer(AIAttentionAttractor attractor)
    {
        foreach (var attention in _attensions)
        {
            if (attention == null) Log.Error("Null!", this);
            else attention.TryAttractAttention(attractor);
        }
    }
}

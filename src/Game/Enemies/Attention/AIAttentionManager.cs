namespace CornerOffice.Enemies;

/// <summary>Creates noises, and offers each one to every character that can notice noises.</summary>
public sealed class AIAttentionManager : SingletonBehaviour<AIAttentionManager>
{
    /// <summary>The template for the noise of a shot.</summary>
    [Authored, Template] private AIAttentionAttractor _attractorPreab = null!;

    private readonly List<AIAttention> _attensions = new(50);

    public void RegisterAttention(AIAttention attention)
    {
        Log.Info($"RegisterAttention  {_attensions.Count}");
        _attensions.Add(attention);
    }

    public void RemoveAttention(AIAttention attention) => _attensions.Remove(attention);

    /// <summary>
    /// Creates a noise like that of a shot. <paramref name="priority"/> is ignored: the noise has the priority of the template.
    /// </summary>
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

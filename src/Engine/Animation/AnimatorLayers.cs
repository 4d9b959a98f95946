namespace CornerOffice.Engine;

/// <summary>The layers of an animator or animation, and the objects that they move.</summary>
internal sealed class AnimatorLayers(GameObject owner)
{
    /// <summary>Seconds in which a clip blends into its <see cref="AnimationClip.next"/> one.</summary>
    private const float FollowSeconds = 0.15f;

    private readonly List<AnimatorLayer> _layers = [new()];
    private readonly List<MovedObject> _moved = [];

    /// <summary>An object that a clip moves, and the position, rotation and scale that it had before.</summary>
    private sealed record MovedObject(Transform Transform, int Bone, Vector3 Position, Quaternion Rotation, Vector3 Scale);

    public AnimatorLayer this[int index]
    {
        get
        {
            while (_layers.Count <= index) _layers.Add(new() { Weight = 0 });
            return _layers[index];
        }
    }

    public BoneState StateOf(int bone)
    {
        var state = BoneState.Rest;
        foreach (var layer in _layers) layer.Apply(bone, ref state);
        return state;
    }

    public void Play(AnimationClip clip, int layer = 0, float normalizedTime = 0)
    {
        Hold(owner.Transform, clip);
        this[layer].Play(clip, normalizedTime);
    }

    public void CrossFade(AnimationClip clip, float seconds, int layer = 0)
    {
        Hold(owner.Transform, clip);
        this[layer].CrossFade(clip, seconds);
    }

    public void Advance(float seconds)
    {
        for (var i = 0; i < _layers.Count; i++)
        {
            var layer = _layers[i];
            if (layer.Weight <= 0) continue;
            layer.Advance(seconds, owner);
            if (layer.HasEnded && layer.Clip!.next is { } next) CrossFade(next, FollowSeconds, i);
        }
        Pose();
    }

    /// <summary>Moves the objects to where the clips have them now.</summary>
    public void Pose()
    {
        foreach (var moved in _moved) Move(moved);
    }

    /// <summary>
    /// Stores the pose that each object has before a clip first moves it. Objects that the clip doesn't move are skipped.
    /// </summary>
    private void Hold(Transform above, AnimationClip clip)
    {
        foreach (var child in above.Children)
        {
            var bone = BoneNames.NumberOf(child.Name);
            if (clip.TrackOf(bone) is not null && !IsHeld(child))
                _moved.Add(new(child, bone, child.LocalPosition, child.LocalRotation, child.LocalScale));
            Hold(child, clip);
        }
    }

    private bool IsHeld(Transform transform)
    {
        foreach (var moved in _moved)
            if (ReferenceEquals(moved.Transform, transform)) return true;
        return false;
    }

    private void Move(MovedObject moved)
    {
        if (moved.Transform == null) return;
        var state = StateOf(moved.Bone);
        moved.Transform.LocalPosition = moved.Position + state.Position;
        moved.Transform.LocalRotation = moved.Rotation * state.Turn;
        moved.Transform.LocalScale = moved.Scale * state.Scale;
    }
}

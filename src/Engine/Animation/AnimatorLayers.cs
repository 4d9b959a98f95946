namespace CornerOffice.Engine;

/// <summary>The layers of one player of clips, and the objects below it that they move.</summary>
internal sealed class AnimatorLayers(GameObject owner)
{
    private readonly List<AnimatorLayer> _layers = [new()];
    private readonly List<MovedObject> _moved = [];

    /// <summary>An object that a clip moves, and how it stood before.</summary>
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

    /// <summary>Takes hold of the objects that a clip names. Those that no clip names stay free.</summary>
    public void Hold(AnimationClip clip) => Hold(owner.Transform, clip);

    public void Advance(float seconds)
    {
        foreach (var layer in _layers)
            if (layer.Weight > 0) layer.Advance(seconds, owner);
        foreach (var moved in _moved) Move(moved);
    }

    private void Hold(Transform above, AnimationClip clip)
    {
        foreach (var child in above.Children)
        {
            var bone = BoneNames.NumberOf(child.Name);
            if (clip.TrackOf(bone) is not null && !IsHeld(child)) _moved.Add(new(child, bone, child.LocalPosition, child.LocalRotation, child.LocalScale));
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

namespace CornerOffice.Tower;

/// <summary>Remembers where props stood before they were broken or pushed away, and can bring them back.</summary>
public sealed class BreakableObjectRememberer : SingletonBehaviour<BreakableObjectRememberer>
{
    private readonly List<Memory> _memories = [];

    public void AddMemory(MemoryOfBreakableObject? prefab, MemoryOfBreakableObject? currentObject,
        Vector3 position, Quaternion rotation, Vector3 lossyScale, Transform? parent) =>
        _memories.Add(new(prefab, currentObject, position, rotation, lossyScale, parent));

    /// <summary>Brings back every prop that stood within range, and forgets it. Height is ignored.</summary>
    public void RestoreMemories(Vector3 pos, float range)
    {
        for (var i = _memories.Count - 1; i >= 0; i--)
        {
            var memory = _memories[i];
            var way = (pos - memory.position).WithY(0);
            if (way.Magnitude > range) continue;
            _memories.RemoveAt(i);
            memory.Restore(way.Normalized);
        }
    }

    /// <summary>Removes all props that could come back, and forgets them, because another room is about to take their place.</summary>
    public void ClearAwayProps()
    {
        foreach (var prop in Scenes.FindAll<MemoryOfBreakableObject>())
        {
            // Disabling a prop makes it add its memory at once instead of at the end of the frame, so the memory is cleared below.
            prop.GameObject.SetActive(false);
            Destroy(prop.GameObject);
        }
        _memories.Clear();
    }

    /// <summary>The place of one prop, and how to bring the prop back.</summary>
    public sealed class Memory(MemoryOfBreakableObject? prefab, MemoryOfBreakableObject? current,
        Vector3 position, Quaternion rotation, Vector3 lossyScale, Transform? parent)
    {
        public readonly MemoryOfBreakableObject? prefab = prefab;
        public readonly MemoryOfBreakableObject? currentObject = current;
        public readonly Vector3 position = position;
        public readonly Quaternion rotation = rotation;
        public readonly Vector3 lossyScale = lossyScale;
        public readonly Transform? parent = parent;

        /// <summary>
        /// Brings the prop back to its place. A prop that is destroyed or hidden comes from the given side, and through the floor if its
        /// place is above the floor.
        /// </summary>
        public void Restore(Vector3 direction)
        {
            if (currentObject == null)
            {
                if (prefab != null) Rebuild(prefab, direction).Restore(position, rotation);
                return;
            }
            if (!currentObject.GameObject.ActiveSelf)
            {
                currentObject.Transform.Position = ChooseStart(direction);
                currentObject.Transform.Rotation = rotation * Random.Rotation;
            }
            currentObject.Restore(position, rotation);
        }

        private MemoryOfBreakableObject Rebuild(MemoryOfBreakableObject template, Vector3 direction)
        {
            Log.Info($"Restore {lossyScale}");
            var prop = Instantiate(template, ChooseStart(direction), Random.Rotation);
            prop.Transform.LocalScale = lossyScale;
            return prop;
        }

        /// <summary>
        /// Returns the position from which a prop comes back. The floor is at height 0 in the levels where props come back. The higher the
        /// prop's place, the further below the floor this is.
        /// </summary>
        private Vector3 ChooseStart(Vector3 direction) =>
            position.WithY(-0.5f * position.Y) + direction * (0.8f * position.Y + 0.2f + 0.3f * Random.Value);
    }
}

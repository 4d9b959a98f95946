namespace CornerOffice.Tower;

/// <summary>Knows where the props stood that were broken or knocked about, and can call them back.</summary>
public sealed class BreakableObjectRememberer : SingletonBehaviour<BreakableObjectRememberer>
{
    private readonly List<Memory> _memories = [];

    public void AddMemory(MemoryOfBreakableObject? prefab, MemoryOfBreakableObject? currentObject,
        Vector3 position, Quaternion rotation, Vector3 lossyScale, Transform? parent) =>
        _memories.Add(new(prefab, currentObject, position, rotation, lossyScale, parent));

    /// <summary>Brings back, and forgets, every prop whose home is in range. Height does not count.</summary>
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

    /// <summary>Removes the props that can come back, and forgets them all: another room is about to stand in their place.</summary>
    public void ClearAwayProps()
    {
        foreach (var prop in Scenes.FindAll<MemoryOfBreakableObject>())
        {
            // Switched off, it hands in its memory now, and not at the end of the frame.
            prop.GameObject.SetActive(false);
            Destroy(prop.GameObject);
        }
        _memories.Clear();
    }

    /// <summary>One prop's home.</summary>
    public sealed class Memory(MemoryOfBreakableObject? prefab, MemoryOfBreakableObject? current,
        Vector3 position, Quaternion rotation, Vector3 lossyScale, Transform? parent)
    {
        public readonly MemoryOfBreakableObject? prefab = prefab;
        public readonly MemoryOfBreakableObject? currentObject = current;
        public readonly Vector3 position = position;
        public readonly Quaternion rotation = rotation;
        public readonly Vector3 lossyScale = lossyScale;
        public readonly Transform? parent = parent;

        /// <summary>A prop that is gone or hidden comes up through the floor, from the given side.</summary>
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

        private Vector3 ChooseStart(Vector3 direction) =>
            position.WithY(-0.5f * position.Y) + direction * (0.8f * position.Y + 0.2f + 0.3f * Random.Value);
    }
}

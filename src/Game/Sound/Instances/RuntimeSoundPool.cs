namespace CornerOffice.Sound;

/// <summary>A source of sounds, which return to it when they end.</summary>
public interface ISoundPool
{
    T FetchFromPool<T>() where T : SoundInstance, new();
    void ReturnToPool<T>(T sound) where T : SoundInstance;
}

/// <summary>
/// All sounds of the game except music. They are created once and used again. When another scene becomes active, all sounds end except
/// persistent ones.
/// </summary>
public sealed class RuntimeSoundPool : AutoSingletonBehaviour<RuntimeSoundPool>, ISoundPool
{
    private const int FirstSounds = 15;

    private readonly TypeInstanceCollection<SoundInstance> _inactiveInstances = new();
    private readonly List<SoundInstance> _activeInstances = [];

    public IReadOnlyList<SoundInstance> ActiveInstances => _activeInstances;

    protected override void OnCreate()
    {
        base.OnCreate();
        Scenes.Keep(GameObject);
        Scenes.ActiveChanged += StopNonPersistantSounds;
        for (var i = 0; i < FirstSounds; i++) ExpandPool<EffectSoundInstance>();
    }

    protected override void OnDestroy()
    {
        Scenes.ActiveChanged -= StopNonPersistantSounds;
        base.OnDestroy();
    }

    public T FetchFromPool<T>() where T : SoundInstance, new()
    {
        if (!_inactiveInstances.HasAnyInstances<T>(true)) ExpandPool<T>();
        var sound = _inactiveInstances.GetFirstInstance<T>(true)!;
        _inactiveInstances.Remove(sound);
        _activeInstances.Add(sound);
        sound.OnFetchedFromPool(this);
        sound.GameObject.SetActive(true);
        return sound;
    }

    public void ReturnToPool<T>(T sound) where T : SoundInstance
    {
        _activeInstances.Remove(sound);
        sound.OnReturnedToPool();
        _inactiveInstances.Add(sound);
        sound.GameObject.SetActive(false);
    }

    private void ExpandPool<T>() where T : SoundInstance, new()
    {
        var holder = new GameObject("Sound Instance");
        holder.Transform.SetParent(Transform);
        holder.SetActive(false);
        var sound = holder.AddComponent<T>();
        sound.Reset();
        _inactiveInstances.Add(sound);
    }

    private void StopNonPersistantSounds(Scene? before, Scene now)
    {
        foreach (var sound in _activeInstances.ToArray())
            if (!sound.IsPersistant && !sound.IsPooled) sound.StopAndDestroy();
    }
}

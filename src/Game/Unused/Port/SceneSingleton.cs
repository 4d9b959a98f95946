namespace CornerOffice.Port;

/// <summary>Another name for <see cref="SingletonBehaviour{T}"/>. Only <see cref="Loom"/> uses it.</summary>
public abstract class SceneSingleton<T> : SingletonBehaviour<T> where T : Component;

namespace CornerOffice.Port;

/// <summary>The port's name for a manager in a scene.</summary>
public abstract class SceneSingleton<T> : SingletonBehaviour<T> where T : Component;

namespace CornerOffice.Port;

/// <summary>The base of managers in a scene, under the name that the code for phones uses.</summary>
public abstract class SceneSingleton<T> : SingletonBehaviour<T> where T : Component;

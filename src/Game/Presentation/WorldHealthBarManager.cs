namespace CornerOffice.Presentation;

/// <summary>Lets health bars float over heads.</summary>
public sealed class WorldHealthBarManager : SingletonBehaviour<WorldHealthBarManager>
{
    public void SpawnNewBar(Health health, Vector3 position) => throw new NotImplementedException();
}

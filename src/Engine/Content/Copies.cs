namespace CornerOffice.Engine;

/// <summary>Copies trees of objects.</summary>
internal static class Copies
{
    public static T Make<T>(T original, Transform? parent, Vector3? position, Quaternion? rotation) where T : EngineObject =>
        throw new NotImplementedException();
}

using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.LevelBuilder;

public static class SerializationHelpers
{
    /// <summary>
    /// Returns a copy with exactly those values that would be saved and loaded. It has no references to scene objects, and shares nothing
    /// with the original.
    /// </summary>
    [return: NotNullIfNotNull(nameof(objToClone))]
    public static T? CloneSerializableObject<T>(T? objToClone) where T : class, ILevelRecord =>
        objToClone is null ? null : LevelJsonReader.Read<T>(LevelJsonWriter.Write(objToClone))!;
}

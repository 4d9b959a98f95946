using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.LevelBuilder;

public static class SerializationHelpers
{
    /// <summary>A copy that holds exactly what saving and loading would keep: no link to a scene object, and nothing shared.</summary>
    [return: NotNullIfNotNull(nameof(objToClone))]
    public static T? CloneSerializableObject<T>(T? objToClone) where T : class, ILevelRecord =>
        objToClone is null ? null : LevelJsonReader.Read<T>(LevelJsonWriter.Write(objToClone))!;
}

/*
 * Checks conditions at run time and turns a broken one into an InvalidOperationException. The
 * public assertions only work out a condition and a default text, then hand both to the private
 * Assert, which alone decides whether to throw. Unlike the drawing methods of this class, they
 * aren't conditional, so they also run in builds for players. LogCollection stands apart: it
 * throws nothing of its own and only writes to the log.
 */
using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Framework;

/// <content>Assertions that throw, and methods that write collections to the log.</content>
public static partial class DebugUtils
{
    public static void AssertIsEnumType<T>(string? errorMessage = null) => AssertIsEnumType(typeof(T), errorMessage);

    public static void AssertIsEnumType(Type type, string? errorMessage = null) =>
        Assert(type.IsEnum, errorMessage, "Type is not an enum!");

    /// <summary>Throws unless a value is from 0 to 1.</summary>
    public static void AssertNormalized(float value, string? errorMessage = null) =>
        Assert(value is >= 0 and <= 1, errorMessage, FormattableString.Invariant($"value not normalized: {value}"));

    /// <summary>
    /// An empty list fails for every index, since the highest valid one is Count - 1.
    /// </summary>
    public static void AssertValidIndex<T>(int index, IReadOnlyList<T> list, string? errorMessage = null) =>
        Assert(index >= 0 && index < list.Count, errorMessage, $"index is invalid: {index}");

    public static void AssertNotEmpty<T>(IReadOnlyCollection<T> collection, string? errorMessage = null) =>
        Assert(collection.Count > 0, errorMessage, "list is empty.");

    /// <summary>
    /// Both bounds count as inside. NaN fails, because every comparison with it is false.
    /// </summary>
    public static void AssertInRange(float value, float lowerBound, float upperBound, string? errorMessage = null) =>
        Assert(lowerBound <= value && value <= upperBound, errorMessage, FormattableString.Invariant($"value not in range: {value}"));

    public static void AssertInRange(int value, int lowerBound, int upperBound, string? errorMessage = null) =>
        Assert(lowerBound <= value && value <= upperBound, errorMessage, $"value not in range: {value}");

    /// <summary>Writes the elements to the log, all in one line or each on its own.</summary>
    public static void LogCollection(IEnumerable collection, bool oneLine = true)
    {
        // Turns the elements into text once, so the sequence isn't run again for the count and the
        // output. A null element becomes an empty text.
        var texts = collection.Cast<object?>().SelectArray(element => FormattableString.Invariant($"{element}"));
        if (texts.Length == 0) Log.Info("Empty collection.");
        else if (oneLine) Log.Info(string.Join(", ", texts));
        else
            foreach (var text in texts) Log.Info(text);
    }

    /// <summary>
    /// The attribute tells the compiler that code after a call may rely on the condition. Callers
    /// build the default text even when the check passes.
    /// </summary>
    private static void Assert([DoesNotReturnIf(false)] bool condition, string? errorMessage, string otherwise)
    {
        if (condition) return;
        throw new InvalidOperationException(errorMessage is null ? $"Assert failed, {otherwise}" : $"Assert failed: {errorMessage}");
    }
}

using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <summary>Counts how deeply values are nested. A value that contains itself then causes an exception instead of a crash.</summary>
internal sealed class JSONDepth
{
    /// <summary>
    /// The greatest number of levels. Reading needs more of the stack than writing, and this number is low enough for both on the game's
    /// thread.
    /// </summary>
    private const int MaxLevels = 3000;

    private int _levels;

    /// <summary>
    /// Whether values were nested too deeply. Stays true until the outermost value is left, so that the exception isn't wrapped again for
    /// each level.
    /// </summary>
    public bool IsExceeded { get; private set; }

    public bool IsInside => _levels > 0;

    public void Enter()
    {
        _levels++;
        IsExceeded |= _levels > MaxLevels || !RuntimeHelpers.TryEnsureSufficientExecutionStack();
        if (IsExceeded) throw new JSONSerializationException($"A value contains itself, or others {_levels} levels deep");
    }

    public void Leave()
    {
        _levels--;
        IsExceeded &= _levels > 0;
    }
}

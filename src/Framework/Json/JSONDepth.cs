using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <summary>Counts how deep values lie within each other, so that one which contains itself ends in an error and not the program.</summary>
internal sealed class JSONDepth
{
    /// <summary>Reading takes more of the stack than writing; so deep, both find room in the game's thread.</summary>
    private const int Most = 3000;

    private int _levels;

    /// <summary>Stays true until all levels are left. An error that names each of them would say nothing more.</summary>
    public bool IsExceeded { get; private set; }

    public bool IsInside => _levels > 0;

    public void Enter()
    {
        _levels++;
        IsExceeded |= _levels > Most || !RuntimeHelpers.TryEnsureSufficientExecutionStack();
        if (IsExceeded) throw new JSONSerializationException($"A value contains itself, or others {_levels} levels deep");
    }

    public void Leave()
    {
        _levels--;
        IsExceeded &= _levels > 0;
    }
}

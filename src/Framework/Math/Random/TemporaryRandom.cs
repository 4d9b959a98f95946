namespace CornerOffice.Framework;

/// <summary>
/// Makes random values come from a seed until this object is disposed. Then the generator continues as if nothing had happened.
/// </summary>
public sealed class TemporaryRandomSeed : IDisposable
{
    private readonly Random.State _orignialState = Random.CurrentState;

    public TemporaryRandomSeed() : this(new System.Random().Next()) { }

    public TemporaryRandomSeed(int seed) => Random.InitState(seed);

    public void Dispose() => Random.CurrentState = _orignialState;
}

/// <summary>
/// Makes random values come from a stored state until this object is disposed. Then the generator continues as if nothing had happened.
/// </summary>
public sealed class TemporaryRandomState : IDisposable
{
    private readonly Random.State _orignialState = Random.CurrentState;

    public TemporaryRandomState(Random.State state) => Random.CurrentState = state;

    public void Dispose() => Random.CurrentState = _orignialState;
}

public static partial class MiscExtensions
{
    public static TemporaryRandomState UseTemporarily(this Random.State state) => new(state);
}

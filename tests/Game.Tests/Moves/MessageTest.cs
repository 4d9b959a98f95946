namespace CornerOffice.Tests.Moves;

/// <summary>The base class for tests of calls from animation clips. A figure that stands on a floor receives the calls.</summary>
public abstract class MessageTest : IDisposable
{
    protected MessageTest()
    {
        Figures.LayFloor();
        new GameObject("Units").AddComponent<UnitManager>();
        Figure = Figures.Spawn(0);
        Movement = Figure.RequireComponent<CharacterMovement>();
        Messages = Figure.RequireComponentInChildren<SendAnimationMessages>();
        Stage.Run(1);
    }

    protected Stage Stage { get; } = new();
    protected GameObject Figure { get; }
    protected CharacterMovement Movement { get; }
    protected SendAnimationMessages Messages { get; }

    public void Dispose()
    {
        Stage.End();
        GC.SuppressFinalize(this);
    }
}

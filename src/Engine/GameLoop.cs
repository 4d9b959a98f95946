namespace CornerOffice.Engine;

/// <summary>
/// Runs the frames of the game, and defines in which order things happen in a frame. Only one game can run in a process at a time, on one
/// thread.
/// </summary>
public static class GameLoop
{
    /// <summary>
    /// Whether frames are played without being drawn, because nobody would see them or because the picture stays the same.
    /// </summary>
    [PerRun] internal static bool SkipsDrawing;

    internal static void Begin()
    {
        Assets.BeginRun();
        EventSystem.Begin();
    }

    /// <summary>Runs one frame with a length in real seconds.</summary>
    public static void RunFrame(float realSeconds)
    {
        if (Attention.StandsStill(realSeconds))
        {
            Redraw();
            return;
        }
        Time.BeginFrame(realSeconds);
        Input.BeginFrame();
        Screen.BeginFrame();
        Preferences.BeginFrame();
        EventSystem.BeginFrame();
        Physics.EndInterpolation();
        while (Time.BeginPhysicsStep()) RunPhysicsStep();
        Physics.Interpolate(Time.StepFraction);

        Tween.BeginFrame();
        Callbacks.Run(Callback.Frame);
        Routines.Run(Moment.Frame);
        Callbacks.Run(Callback.Animate);
        Callbacks.Run(Callback.LateFrame);
        Canvas.UpdateAll();
        if (SkipsDrawing) Graphics.ForgetDrawings();
        else Graphics.Draw();

        Routines.Run(Moment.EndOfFrame);
        Destruction.CarryOut();
        Scenes.CarryOn();
        Audio.EndFrame(realSeconds);
    }

    /// <summary>
    /// Ends the game: all fields marked with <see cref="PerRunAttribute"/> get back their initial values. Objects are dropped without any
    /// callbacks.
    /// </summary>
    internal static void End()
    {
        Physics.End();
        PerRunState.Reset();
    }

    /// <summary>Draws the scene again while the game stands still, because the window may have been uncovered or resized.</summary>
    private static void Redraw()
    {
        if (SkipsDrawing) return;
        Canvas.UpdateAll();
        Graphics.Draw();
    }

    private static void RunPhysicsStep()
    {
        Callbacks.Run(Callback.PhysicsStep);
        Physics.Step(Time.PhysicsStep);
        Routines.Run(Moment.PhysicsStep);
        Destruction.CarryOut();
        Time.EndPhysicsStep();
    }
}

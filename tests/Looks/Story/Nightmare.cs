namespace CornerOffice.Looks;

/// <summary>Shows the nightmare, in which in-trays fall from the sky until the alarm clock rings.</summary>
internal sealed class Nightmare : Look
{
    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.1f);
        SceneController.LoadScene("nightmare");
        foreach (var seconds in (float[])[3, 3, 4, 1.5f])
        {
            Run(seconds);
            Picture($"{Time.SinceSceneLoad:0} s");
        }
    }
}

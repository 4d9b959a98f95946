namespace CornerOffice.Looks;

/// <summary>Shows the office at the end of the day, while a player walks a hero through it with the arrow keys.</summary>
internal sealed class FirstFloor : Look
{
    protected override void Play()
    {
        Scenes.Load("first-floor");
        Run(1);
        Picture("Nobody is left but the coffee machine");
        ClickOn("Bin", new(-0.1f, 0.3f, 0));
        Run(0.25f);
        Picture("A push for the bin");
        Hold(Key.Right, 1.2f);
        Run(0.5f);
        Picture("To the right: the elevator");
        Hold(Key.Left, 2.8f);
        Run(0.5f);
        Picture("To the left: the ladder");
    }

    private void ClickOn(string name, Vector3 where)
    {
        var thing = Scenes.FindAll<Rigidbody>().First(body => body.Name == name).Transform;
        Hands.PointAt((Vector2)Camera.Main!.WorldToScreenPoint(thing.Position + where));
        Run(1 / 60f);
        Hands.Tap(MouseControl.LeftButton);
    }
}

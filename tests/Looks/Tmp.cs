using CornerOffice.Character;
using CornerOffice.Flow;

namespace CornerOffice.Looks;

internal sealed class Tmp : Look
{
    public override (int width, int height) Size => (480, 300);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.5f);
        SceneController.LoadScene("workday");
        Run(0.1f);
        var camera = Camera.Main!;
        camera.RequireComponent<Presentation.FollowAlong>().Enabled = false;
        camera.Transform.Position = new(-6.5f, 1.7f, -5.5f);
        var who = Scenes.FindAll<CharacterMovement>().First(m => m.Name == "Accountant");
        Run(float.Parse(Environment.GetEnvironmentVariable("TMP_AT") ?? "0.5"));
        for (var i = 0; i < 9; i++)
        {
            Run(0.07f);
            Picture($"{Time.Now:0.0} {who.CurrentMovementState?.prefab?.Name} {who.Torso.Position} v {who.Torso.Velocity.Z:0.0}");
        }
    }
}

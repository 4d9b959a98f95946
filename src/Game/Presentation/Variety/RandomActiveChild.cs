namespace CornerOffice.Presentation;

/// <summary>Shows a random one of its children and hides the others.</summary>
public sealed class RandomActiveChild : Behaviour
{
    protected override void OnCreate()
    {
        var chosen = Random.Range(0, Transform.ChildCount);
        for (var i = 0; i < Transform.ChildCount; i++) Transform.GetChild(i).GameObject.SetActive(i == chosen);
    }
}

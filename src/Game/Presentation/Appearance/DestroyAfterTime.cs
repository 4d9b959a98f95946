namespace CornerOffice.Presentation;

/// <summary>Destroys its object after some seconds.</summary>
public sealed class DestroyAfterTime : Behaviour
{
    /// <summary>Seconds until the object is destroyed.</summary>
    public float time = 2;

    protected override void OnFrame()
    {
        time -= Time.Delta;
        if (time <= 0) Destroy(GameObject);
    }

    public void Setup(float duration) => time = duration;
}

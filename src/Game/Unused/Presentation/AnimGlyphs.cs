namespace CornerOffice.Presentation;

/// <summary>Moves its child objects, which are letters, up and down like a wave.</summary>
public sealed class AnimGlyphs : Behaviour
{
    public float Amplitude = 0.02f;
    public float Speed = 1;

    protected override void OnFrame()
    {
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var letter = Transform.GetChild(i);
            letter.SetLocalY(Amplitude * Mathf.Sin(letter.LocalPosition.X + Time.Now * Speed * Mathf.Pi));
        }
    }

    public void SetAmplitude(float amp) => Amplitude = amp;
}

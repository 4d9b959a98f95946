/*
 * Answers each contact with a short flicker that switches the light and its renderer's glow
 * together and ends with both lit.
 */
namespace CornerOffice.Tower;

/// <summary>A lamp on a cable that blinks whenever something bumps into it.</summary>
public sealed class HangingLamp : Behaviour
{
    public Light light = null!;
    public Renderer lightRenderer = null!;

    private float _defaultIntensity;
    private Color _emissionColour;
    private IEnumerator? _flickerRoutine;

    protected override void OnCreate()
    {
        // Read once, before any flicker, so that a bump during a dark phase can't record 0 as the
        // normal intensity.
        _defaultIntensity = light.Intensity;
        _emissionColour = lightRenderer.SharedMaterial.emission;
    }

    protected override void OnContactBegin(Contact contact)
    {
        Log.Info($"Lamp Collision: {contact.GameObject.Name}");
        StartRoutine(RoutineUtils.Assign(this, ref _flickerRoutine, Flicker(Random.Range(3, 8), Random.Range(0.01f, 0.15f))));
    }

    private IEnumerator Flicker(int count, float interval)
    {
        // Even steps are dark and odd ones lit: a count of 3 gives dark, lit, dark, so the lamp
        // needs the call after the loop to end lit.
        for (var i = 0; i < count; i++)
        {
            Show(isLit: i % 2 == 1);
            yield return Wait.Seconds(interval);
        }
        Show(isLit: true);
    }

    private void Show(bool isLit)
    {
        light.Intensity = isLit ? _defaultIntensity : 0;
        lightRenderer.Material.emission = isLit ? _emissionColour : Color.Black;
    }
}

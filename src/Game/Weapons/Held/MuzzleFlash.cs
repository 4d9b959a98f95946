/*
 * Flash activates the object and starts its clip, and OnFrame deactivates the object once the clip
 * has ended.
 */
namespace CornerOffice.Weapons;

/// <summary>The flash of a gun. It is visible while its clip plays.</summary>
public sealed class MuzzleFlash : Behaviour
{
    private Animation _animation = null!;

    protected override void OnCreate() => _animation = RequireComponentInChildren<Animation>();

    protected override void OnFrame()
    {
        if (!_animation.IsPlaying) DisableGameObject();
    }

    public void Flash()
    {
        GameObject.SetActive(true);
        // A shot during the clip restarts it, so the flash lasts its full length again.
        if (_animation.IsPlaying) _animation.Rewind();
        else _animation.Play();
        // Adds up to 90 degrees to the current angle, so turns accumulate over shots.
        Transform.Rotate(new(0, 0, Random.Range(0f, 90)));
    }

    public void DisableGameObject() => GameObject.SetActive(false);
}

namespace CornerOffice.Weapons;

/// <summary>
/// A thrown device that starts to work after a delay, such as a lure or a magnet. It affects the characters around it, except for heroes.
/// </summary>
public abstract class AreaBomb : Behaviour
{
    [Authored] protected float _range = 4;

    protected ScaleSpringBounce Bounce => RequireComponent<ScaleSpringBounce>();

    /// <summary>
    /// Returns the characters in range, except for heroes. In levels that are seen from the side, ceilings protect characters.
    /// </summary>
    public List<CharacterMovement> CharactersInRange()
    {
        var characters = FindInRange<CharacterMovement>([]);
        characters.RemoveAll(character => character.IsHero || FloorHolder.IsCeilingBetween(Transform.Position, character.Unit.Position));
        return characters;
    }

    /// <summary>Fills a list with the components in range, each of them once, and returns it.</summary>
    protected List<T> FindInRange<T>(List<T> found) where T : Component
    {
        found.Clear();
        foreach (var collider in Surroundings.InSphere(Transform.Position, _range))
            if (collider.GetComponentInParent<T>() is { } thing) found.AddIfNotContained(thing);
        return found;
    }

    protected void Pop(EffectSoundBank? sound)
    {
        Bounce.SetTargets(1, 1, 1);
        Bounce.Bounce(xM: 0.8f, xSpeed: 10, yM: 0.8f, ySpeed: 10);
        sound.Play(Transform.Position);
    }
}

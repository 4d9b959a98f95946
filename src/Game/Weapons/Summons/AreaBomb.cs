namespace CornerOffice.Weapons;

/// <summary>Something that lands, waits, and then pops and works on everybody around it but the heroes.</summary>
public abstract class AreaBomb : Behaviour
{
    [Authored] protected float _range = 4;

    protected ScaleSpringBounce Bounce => RequireComponent<ScaleSpringBounce>();

    /// <summary>Seen from the side, a ceiling holds it back.</summary>
    public List<CharacterMovement> CharactersInRange()
    {
        var characters = FindInRange<CharacterMovement>([]);
        characters.RemoveAll(character => character.IsHero || FloorHolder.IsCeilingBetween(Transform.Position, character.Unit.Position));
        return characters;
    }

    /// <summary>Each once, into the list.</summary>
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

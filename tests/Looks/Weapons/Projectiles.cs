/*
 * Places whole volleys of projectiles in the air of an office, one picture per volley. Fire
 * creates a shot and sets it up with its firer; Play spreads the shots around the hero, runs the
 * game briefly, and destroys them before the next volley.
 */
namespace CornerOffice.Looks;

/// <summary>Shows most projectiles in a real office, from the position of the game's camera.</summary>
internal sealed class Projectiles : Look
{
    /// <summary>
    /// The volley of the staff must stay last: Play compares each array with the last one by
    /// reference, and lets the worker fire that one and the hero the others.
    /// </summary>
    private static readonly string[][] _volleys =
    [
        ["staple", "star", "thrown-knife", "pistol-bullet", "taser-dart", "recruiting-dart", "thrown-paper-plane", "glue-blob"],
        ["thrown-mug", "thrown-banana", "thrown-parcel", "thrown-mail-bomb", "hamster", "lure", "magnet-bomb"],
        ["fireball", "rocket-hand", "lucky-rocket", "cannon-shell", "large-cannon-shell"],
        ["enemy-staple", "enemy-star", "enemy-bullet", "enemy-pistol-bullet", "enemy-taser-dart"],
    ];

    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        EnterOffice();
        var hero = PlayerManager.Main!.VontelHero!.Unit;
        var worker = SendWorker(hero.X - 2);
        Run(1);
        foreach (var volley in _volleys)
        {
            var firer = volley == _volleys[^1] ? worker : hero;
            // The shots start 1.2 apart, from 2 behind the hero to 6.4 ahead for the eighth, at
            // heights that alternate between 2.2 and 2.8. ToList fires them here; a lazy query
            // would fire nothing before the picture.
            var shots = volley.Select((template, i) => Fire(template, firer, new(hero.X + 1.2f * i - 2, 2.2f + i % 2 * 0.6f))).ToList();
            Run(0.06f);
            Picture(string.Join(", ", volley));
            shots.ForEach(static shot => EngineObject.Destroy(shot));
            Run(0.05f);
        }
    }

    private static GameObject Fire(string template, Unit firer, Vector3 place)
    {
        var shot = EngineObject.Instantiate(Assets.Find<Projectile>(template)!, place, Quaternion.LookRotation(Vector3.Right));
        shot.Setup(firer.Movement);
        return shot.GameObject;
    }
}

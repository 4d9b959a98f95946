using System.Globalization;

namespace CornerOffice.Moves;

/// <summary>The numbers by which players compare moves: the damage of a hit, how often a move can be played, and its cooldown.</summary>
public static class MoveFacts
{
    /// <summary>Returns the description of a move, and its numbers below.</summary>
    /// <param name="player">The player whose perks are included.</param>
    /// <param name="before">The move that mutates into this one. For numbers that change, both values are shown.</param>
    public static string DescribeWithFacts(this CharacterMovementState move, Player? player, CharacterMovementState? before = null) =>
        WithFacts(move.LocalisedDescription, move.DescribeFacts(player, before));

    public static string WithFacts(string description, string facts) =>
        facts.Length == 0 ? description : $"{description}\n<#DDAA00>{facts}</color>";

    public static string DescribeDamage(this CharacterMovementState move, Player? player) =>
        move.DamageOfAHit(player) is > 0 and var damage ? Format(KeyOfDamage(move.damageData), damage) : "";

    /// <summary>Returns the numbers of a move in one line, or an empty text if it has none.</summary>
    public static string DescribeFacts(this CharacterMovementState move, Player? player, CharacterMovementState? before = null)
    {
        List<string> facts = [];
        // If a mutation does less damage with each hit, it hits more often. The text says so, so that the mutation doesn't look worse
        // than the move.
        var hitsMoreOften = before is not null && before.DamageOfAHit(player) > move.DamageOfAHit(player);
        if (hitsMoreOften && move.DescribeDamage(player) is { Length: > 0 } damage) facts.Add(Format("Move_More_Hits", damage));
        else Add(KeyOfDamage(move.damageData), one => one.DamageOfAHit(player));
        Add("Move_Uses", one => one.CountUses(player));
        Add("Move_Rest", static one => one.coolDownTime);
        return facts.Count == 0 ? "" : Format("Move_Facts", string.Join(" · ", facts));

        void Add(string key, Func<CharacterMovementState, float> numberOf)
        {
            var (now, old) = (numberOf(move), before is null ? 0 : numberOf(before));
            if (now <= 0) return;
            var isChange = old != 0 && old != now;
            facts.Add(Format(key, isChange ? Format("Move_Change", old, now) : now.ToString(CultureInfo.InvariantCulture)));
        }
    }

    /// <summary>Returns the damage of a hit without a combo, or 0 if the move does not hurt by itself.</summary>
    public static float DamageOfAHit(this CharacterMovementState move, Player? player) => move.damageData is { baseDamage: > 0 } data
        ? data.baseDamage + data.GetExtraDamage(player)
        : 0;

    /// <summary>Returns how often the move can be played before its ammunition is used up, or 0 if it needs none.</summary>
    public static float CountUses(this CharacterMovementState move, Player? player)
    {
        if (move.maxAmmo == 0 || !move.isGun) return move.maxAmmo;
        var rounds = move.maxAmmo + (player?.Abilities.ExtraMaxAmmo ?? 0);
        return MathF.Ceiling((float)rounds / Math.Max(1, CountFirings(move)));
    }

    /// <summary>Returns how many shots the clip of a move fires. Each of them costs ammunition.</summary>
    private static int CountFirings(CharacterMovementState move) => Assets.Find<AnimationClip>(move.fullBodyAnimationState) is { } clip
        ? clip.events.Values.Sum(static calls => calls.Count(static call => call.method is "PerformAction" or "FireWeapon"))
        : 0;

    /// <summary>
    /// Returns the key of the text for this damage. The text names punch, kick and head damage, because there are perks for each of
    /// these.
    /// </summary>
    private static string KeyOfDamage(DamageData? damage) => damage?.sourceType switch
    {
        DamageSourceType.Arm => "Move_Punch_Damage",
        DamageSourceType.Leg => "Move_Kick_Damage",
        DamageSourceType.Head => "Move_Head_Damage",
        _ => "Move_Damage",
    };

    private static string Format(string key, params object[] parts) =>
        string.Format(CultureInfo.InvariantCulture, LocalisationManager.LocaliseKey(key), parts);
}

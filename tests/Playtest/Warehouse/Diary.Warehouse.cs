namespace CornerOffice.Playtest;

/// <content>The part for the warehouse, which has rooms in place of floors, and no review.</content>
internal sealed partial class Diary
{
    /// <summary>
    /// Writes down each room that the heroes enter. The newest room is built ahead of the heroes, so they are in the room before it.
    /// </summary>
    private void NoteAisle(Sight now)
    {
        if (LevelManager.Instance.IsEnding) Outcome ??= LevelManager.Instance.IsWon ? Playtest.Outcome.Won : Playtest.Outcome.Lost;
        var health = now.Staff.Sum(static figure => figure.Health);
        if (health < _staffHealth) ProgressTime = Time.RealNow;
        _staffHealth = health;

        if (HorizontalLevelGenerator.Instance.Floors is not [.., var entered, _]) return;
        var number = Mathf.RoundToInt(entered.Transform.Position.X / HorizontalLevelGenerator.RoomWidth);
        if (number <= Floor) return;
        (Floor, FloorName) = (number, entered.FloorInfo!.Name);
        (ProgressTime, SecondsOnFloor) = (Time.RealNow, 0);
        var hero = UnitManager.Instance.GetLeadingHero()?.Health;
        Write($"Room {Floor} {entered.Name}: {_fired} let go, {_promotions} promotions, "
            + $"health {hero?.CurrentHealth:0.#}/{hero?.MaxHealth}");
    }
}

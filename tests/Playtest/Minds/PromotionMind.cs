namespace CornerOffice.Playtest;

/// <summary>Takes health if the hero is badly hurt, and otherwise any card or mutation. It never uses the reroll.</summary>
internal sealed class PromotionMind(Seat seat) : MenuMind(seat, readingSeconds: 3)
{
    private const float BadlyHurt = 0.5f;
    private const float SameLine = 15;

    private Selectable? _choice;

    protected override EControl? Choose(Sight sight)
    {
        if (!UpgradeMenuContoller.IsOpen || !RunProgress.Current.IsAwaiting(Seat.Player!)) return EControl.Submit;
        var offers = ControlsIn(sight).Where(IsOnOffer).ToList();
        if (_choice == null || !offers.Contains(_choice)) _choice = offers.Find(IsNeeded) ?? Seat.AnyOf(offers);
        if (_choice?.GetComponent<MoveUI>() is { } slot) return ClickInRow(sight, slot);

        // If nothing is on offer, the tester chooses the control under the cursor.
        return Click(sight, _choice ?? CursorIn(sight));
    }

    /// <summary>
    /// Returns the next press on the way to a move's card. It stays in the player's own row, because the shortest way may lead through
    /// another player's row, where the cursor can't go.
    /// </summary>
    private EControl? ClickInRow(Sight sight, MoveUI slot)
    {
        if (CursorIn(sight)?.GetComponent<MoveUI>() is not { } current) return null;
        if (current == slot) return EControl.Submit;

        // A long row is laid out in two lines.
        var rise = slot.Transform.Position.Y - current.Transform.Position.Y;
        var isFurther = current.moveIndex < slot.moveIndex;
        if (MathF.Abs(rise) > SameLine) return isFurther ? EControl.Down : EControl.Up;
        return isFurther ? EControl.Right : EControl.Left;
    }

    private bool IsOnOffer(Selectable control)
    {
        if (control.GetComponent<MoveUI>() is not { } slot) return control.GetComponent<PromotionCard>() is UpgradeCard or PassiveCard;
        return slot.AssociatedPlayer == Seat.Player
            && slot.MoveList?.Moves.ElementAtOrDefault(slot.moveIndex)?.CharacterMovementState?.combinedMove is not null;
    }

    private bool IsNeeded(Selectable control) => Seat.LivingHero is { Health.NormalizedHealth: < BadlyHurt }
        && control.GetComponent<UpgradeCard>() is
        { moveSet: null, upgradeCardTypes: UpgradeCard.UpgradeCardTypes.FullHealth or UpgradeCard.UpgradeCardTypes.SomeHealth };
}

namespace CornerOffice.Port;

/// <summary>
/// Shows the Submit button of the touch controls while its object is active. For screens on which the player must choose something.
/// </summary>
public sealed class OffersTouchSubmit : Behaviour
{
    private readonly TouchOffer _submit = new(MobileButton.MyEnum.Submit);

    protected override void OnFrame() => _submit.Set(isOffered: true);
    protected override void OnDisable() => _submit.Set(isOffered: false);
}

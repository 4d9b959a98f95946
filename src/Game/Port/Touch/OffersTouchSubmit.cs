namespace CornerOffice.Port;

/// <summary>Shows the touch controls' Submit button while its object is active: on a screen where something must be chosen.</summary>
public sealed class OffersTouchSubmit : Behaviour
{
    private readonly TouchOffer _submit = new(MobileButton.MyEnum.Submit);

    protected override void OnFrame() => _submit.Set(isOffered: true);
    protected override void OnDisable() => _submit.Set(isOffered: false);
}

using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets a figure on a button know that the pointer has come or gone.</summary>
public sealed class CustomButtonAnimatorController : ElementComponent
{
    // ---- set with the button
    public Animator? animator;

    protected override void Created()
    {
        base.Created();
        Element.Entered += _ => OnPoneterEnter();
        Element.Left += _ => OnPonterExit();
    }

    public void OnPoneterEnter() => animator?.Trigger("Pressed");
    public void OnPonterExit() => animator?.Trigger("Normal");
}

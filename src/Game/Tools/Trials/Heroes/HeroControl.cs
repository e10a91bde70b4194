/*
 * Drives an Animator found among the children of its object. Frame turns key states into a speed,
 * a turn and triggers, while strike, dead and hit are public and can be called from elsewhere too.
 * Until Started has found an animator, Frame does nothing.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A bare figure and its animations: arrows walk and turn it, 1 to 5 strike, X dies.</summary>
public sealed class HeroControl : Component
{
    const float turning = 3;

    public SceneObject?[] effects = [];
    Animator? animator;

    protected override void Started() => animator = Object.GetInChildren<Animator>();

    protected override void Frame()
    {
        if (animator == null)
            return;
        animator.Set("Speed", Axis(Key.Up, Key.Down));
        // The turn is 3 per frame, however long the frame took, and 0 when both keys are held.
        Transform.LocalEuler += new System.Numerics.Vector3(0, Axis(Key.Right, Key.Left) * turning, 0);
        for (var n = 0; n < 5; n++)
            if (Input.WentDown(Key.D1 + n))
                strike(n);
        if (Input.WentDown(Key.X))
            dead();
    }

    static float Axis(Key more, Key less) => (Input.IsDown(more) ? 1 : 0) - (Input.IsDown(less) ? 1 : 0);

    public void strike(int n)
    {
        // The number is set before the trigger, so that the strike it starts finds the right one.
        animator!.Set("StrikeNo", n);
        animator.Trigger("Strike");
    }

    public void dead() => animator!.Trigger("Dying");

    public void hit(int n)
    {
        if (n >= effects.Length || effects[n] is not { } effect)
            return;
        effect.SetActive(true);
        foreach (var part in effect.Transform.Children)
            part.Object.SetActive(true);
    }
}

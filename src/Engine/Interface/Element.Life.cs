namespace Ruckus.Engine;

public partial class Element
{
    /// <summary>Acts with each picture while the element is in play, first when the code that made it has finished.</summary>
    public void EachFrame(Action act) => Add(new Ticking(act));

    /// <summary>
    /// Hears something while the element is in play: <paramref name="hear"/> comes each time it is shown,
    /// <paramref name="forget"/> when it is hidden or destroyed. What happens in between is missed, so whoever shows it brings it up to date.
    /// </summary>
    public void WhileSeen(Action hear, Action forget) => Add(new Hearing(hear, forget));

    sealed class Ticking(Action act) : Component
    {
        protected internal override void Frame() => act();
    }

    sealed class Hearing(Action hear, Action forget) : Component
    {
        protected internal override void Enabled() => hear();
        protected internal override void Disabled() => forget();
    }
}

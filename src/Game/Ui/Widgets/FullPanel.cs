using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Takes the whole picture, and nothing beneath it can be pressed.</summary>
public abstract class FullPanel : BasePanel
{
    protected FullPanel(string name, Surface? back, int? order = Theme.OverAll - 4) : base(name)
    {
        Dock = Dock.Fill;
        Order = order;
        Back = back;
        CatchesPointer = true;
    }
}

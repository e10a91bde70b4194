using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The glider that the player comes with. A press takes the next one that he has.</summary>
public sealed class GliderChoice : Button
{
    const int kinds = 9;
    static readonly Surface sky = new() { Fill = 0x9AD0F5, FillBelow = 0xDDF1FC, Corner = 12, Edge = Theme.Ground, EdgeWidth = 3 };

    public GliderChoice()
    {
        Name = "glider choice";
        Back = sky;
        Clicked = Next;
        Show();
    }

    /// <summary>Another one is chosen.</summary>
    public Action<int>? Changed { get; init; }

    /// <summary>Without an account that could own anything, everybody flies what he likes.</summary>
    static IList<int> Owned => AccountUserLoginData.IfAny is { glider_skins: { Count: > 0 } owned } ? owned : [.. Enumerable.Range(0, kinds)];

    void Next()
    {
        var glider = Owned[(Owned.IndexOf(PrefManager.GetSelectedGliderID()) + 1) % Owned.Count];
        PrefManager.SetSelectedGliderID(glider);
        Show();
        this.Thank();
        Changed?.Invoke(glider);
    }

    void Show() =>
        Children = [new Image(Pictures.Find($"toy_glider_skin_{PrefManager.GetSelectedGliderID()}")) { Dock = Dock.Fill,
            Margin = -3, PassesPointer = true }];
}

using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Which of the three powers every hero can have goes into the next match.</summary>
[Page]
public sealed class PowerChoice : Row
{
    public static readonly IReadOnlyList<GameVars.LobbyAbility> Powers = [GameVars.LobbyAbility.rangedHealth,
        GameVars.LobbyAbility.shield, GameVars.LobbyAbility.reflectDamage];
    static readonly Surface frame = new() { Fill = Theme.Ground, Corner = 12 }, chosenFrame = frame with { Fill = Theme.Gold };

    readonly Dictionary<GameVars.LobbyAbility, Button> buttons = [];
    readonly Label description;

    public PowerChoice() : this(isDescribed: true) { }

    /// <param name="isDescribed">Beside it; else only under the pointer.</param>
    public PowerChoice(bool isDescribed)
    {
        Gap = 6;
        Children =
        [
            .. Powers.Select(Choice),
            new Label { Width = 150, Height = 46, Style = Theme.Body with { Size = 15 }, Fits = true, IsActive = isDescribed }.As(out description),
        ];
        Choose(Chosen);
    }

    public static GameVars.LobbyAbility Chosen =>
        Enum.TryParse<GameVars.LobbyAbility>(PrefManager.GetSelectedLobbyPower(), ignoreCase: true, out var power)
            && Powers.Contains(power) ? power : Powers[0];

    /// <summary>Another one is chosen.</summary>
    public Action<GameVars.LobbyAbility>? Changed { get; init; }

    Button Choice(GameVars.LobbyAbility power) => buttons[power] = new Button
    {
        Name = power.ToString(), Size = new(46), Clicked = () => Choose(power),
        Children = [new Image(Pictures.Find($"power_{power}")) { Dock = Dock.Fill, Margin = 8, PassesPointer = true }],
    }.Explained($"{power}Description");

    void Choose(GameVars.LobbyAbility power)
    {
        var isNew = power != Chosen;
        PrefManager.SetSelectedLobbyPower(power);
        foreach (var (which, button) in buttons)
            button.Back = which == power ? chosenFrame : frame;
        description.Key = $"{power}Description";
        if (isNew)
            Changed?.Invoke(power);
    }
}

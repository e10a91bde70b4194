using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// All that the player presses and pulls in a battle, in one of three arrangements. <see cref="GameVars.InGameUIvariant"/> chooses: 0 and 1
/// offer heroes at the right and their levels below, 2 has a card for each hero of the team. In 0 nothing is pulled, and no plant grows.
/// </summary>
public sealed class UIVariant : Element
{
    /// <summary>Between a shelf and its title there is room for the frame that shows a beginner what to press.</summary>
    const float edge = 14, apart = 18, tilesApart = 20;

    readonly BattleGUI gui;
    readonly Column powers;

    public UIVariant(BattleGUI gui)
    {
        this.gui = gui;
        Dock = Dock.Fill;
        var battle = gui.Battle;
        var heroes = battle.autoBattlerFormationA.units.Where(unit => unit.typeOfActor == GameVars.TypeOfActor.hero);
        var hasCards = GameVars.InGameUIvariant == 2;
        elixirUI = hasCards ? new ElixirUIV2() : new ElixirUI();
        actorSpawnControlLeft = new(gui) { IsActive = GameVars.InGameUIvariant > 0 };
        actorSpawnControlsRight = [.. battle.actorSpawnManager.Offers.Select((_, id) => hasCards ? new ActorSpawnControlV2(gui, id) : new ActorSpawnControl(gui, id))];
        heroLevelControls = [.. heroes.Select(unit => hasCards ? new HeroLevelControlV2(battle.actorsDistribution, unit)
            : new HeroLevelControl(battle.actorsDistribution, unit))];
        Children =
        [
            new Column { Dock = Dock.BottomLeft, Position = new(edge, edge), Gap = 10, Children = [actorSpawnControlLeft] }.As(out powers),
            new Column
            {
                Dock = Dock.BottomRight, Position = new(-edge, 24), Gap = tilesApart, IsActive = !hasCards,
                Children = hasCards ? [] : [Title("battle_send"), new Element { Height = 0 }, .. actorSpawnControlsRight],
            },
            new Row
            {
                Dock = Dock.BottomCentre, Position = new(0, edge), Back = Theme.Plate, Padding = (8, 8, 10, 8), Gap = hasCards ? 6 : tilesApart,
                Align = hasCards ? Align.End : Align.Stretch, Children = [elixirUI, .. hasCards ? Cards() : heroLevelControls],
            }.As(out var levels),
        ];
        if (hasCards)
            return;
        var title = levels.Put(Title("battle_raise"));
        (title.IsFree, title.Dock, title.Position) = (true, new(Anchor.At(0.5f, 1), new(0.5f, 0)), new(46, apart));
    }

    /// <summary>What a press on this shelf does: both show the same heroes.</summary>
    static Label Title(string key) => new()
    {
        Key = key, Height = 24, Padding = (12, 2), Align = Align.Centre, Fits = true, Overflow = Overflow.Run, PassesPointer = true,
        Style = Theme.Body with { Size = 15, Weight = Weight.Black }, Back = Theme.Pill with { Fill = Theme.Ground.With(0.94f) },
    };

    /// <summary>The same at a tile's corner.</summary>
    public static Image Sign(Icon sign, Colour colour) => new(sign)
    {
        Dock = Dock.TopLeft, Position = new(-5, 5), Size = new(25), Padding = 5, PassesPointer = true,
        Back = new() { Fill = colour, Corner = 13, Edge = Colour.White, EdgeWidth = 2 },
    };

    public IReadOnlyList<GlobalPowerButton> globalPowerButtons { get; private set; } = [];
    public IReadOnlyList<HeroLevelControl> heroLevelControls { get; }
    public IReadOnlyList<ActorSpawnControl> actorSpawnControlsRight { get; }
    public PlantSpawnControl actorSpawnControlLeft { get; }
    public ElixirUI elixirUI { get; }

    /// <summary>A hero's level stands over him. Places that nobody has stay empty.</summary>
    IEnumerable<Element> Cards() => actorSpawnControlsRight.Select((control, id) => new Column
    {
        Gap = 4, Children = [.. heroLevelControls.Skip(id).Take(1), control],
    });

    /// <summary>The powers come with the first hero, whose they are.</summary>
    public void ShowGlobalPowers()
    {
        globalPowerButtons = [.. gui.Battle.actorsDistribution.Powers.Select(power => new GlobalPowerButton(gui, power))];
        foreach (var (number, button) in globalPowerButtons.Index())
            powers.Put(button, order: number).PopIn(number * 0.06f);
    }

    /// <summary>Whatever the player carries falls out of his hand.</summary>
    /// <returns>Whether he has carried anything.</returns>
    public bool LetGo()
    {
        GlobalPowerDrag[] carried = [.. ((GlobalPowerDrag[])[.. actorSpawnControlsRight, .. globalPowerButtons, actorSpawnControlLeft]).Where(tile => tile.IsDragging)];
        foreach (var tile in carried)
            tile.LetGo();
        return carried.Length > 0;
    }

    public void Refresh()
    {
        elixirUI.SetData(gui.Battle.actorsDistribution.ElixirAmount);
        elixirUI.SetPrice(gui.Battle.actorSpawnManager.Price);
        foreach (var control in actorSpawnControlsRight)
            control.Refresh();
        foreach (var control in heroLevelControls)
            control.Refresh();
        foreach (var button in globalPowerButtons)
            button.Refresh();
        actorSpawnControlLeft.Refresh();
    }
}

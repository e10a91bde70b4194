using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Creatures that live between the lanes or follow their conqueror, and the boss who comes for both flags.</summary>
static class CampTemplates
{
    const float sensorRadius = 14;

    public static readonly Template
        Mini = new("minion_mini", () => Follower<Npc_MinionMini>("minion_mini", GameVars.TypeOfActor.npc_MinionMini, (brain, unit) => brain.Info = unit)),
        Grove = new("minion_grove", () => Follower<Npc_MinionGrove>("minion_grove", GameVars.TypeOfActor.npc_MinionGrove, (brain, unit) => brain.Info = unit)),
        Boss = new("miniBoss", () =>
        {
            var root = new SceneObject("miniBoss");
            root.Add<NetworkView>();
            var boss = Unit(root, "miniBoss", GameVars.TypeOfActor.minion, GameVars.TypeOfCategory.miniBoss, radius: 1.1f);
            (boss.bigBoss, boss.healthBarSizeFactor, boss.icon4MiniMap) = (true, 1.6f, () => new SimpleIconOnMiniMap(19)
            {
                Children = [new Image(Pictures.Find("boss")) { Dock = Dock.Fill, Margin = 1, PassesPointer = true }]
            });
            return root;
        });

    public static IEnumerable<Template> All => [Mini, Grove, Boss];

    static SceneObject Follower<T>(string figure, GameVars.TypeOfActor type, Action<T, HeroInfo> bind) where T : Component, new()
    {
        var root = new SceneObject(figure);
        root.Add<NetworkView>();
        var unit = Unit(root, figure, type, Enum.Parse<GameVars.TypeOfCategory>(figure));
        (unit.healthBarSizeFactor, unit.icon4MiniMap) = (0.5f, () => new NPCOnMiniMap(5));
        bind(root.Add<T>(), unit);
        return root;
    }

    /// <summary>Anything that walks and strikes by itself. The view is there already.</summary>
    public static HeroInfo Unit(SceneObject root, string figure, GameVars.TypeOfActor type,
        GameVars.TypeOfCategory category, float scale = 1, float radius = 0.6f)
    {
        var model = Figures.Get(figure);
        var marker = root.Child("aids").Child("walk marker");
        var body = HeroTemplates.Body(root, model, radius);
        body.Find(model.Name)!.Transform.LocalScale = new(scale);
        body.Get<Agent>()!.StoppingDistance = 0.1f; // it goes home to the spot
        body.Add(new vkf_minion { TargetObj = marker.Transform });
        var hand = body.Child("weapon", new(0, 1, 0.4f));
        var weapon = hand.Add(new StrikeWeapon());
        weapon.mySounds = hand.Add(new WeaponSounds { clip = "strike_minion" });
        weapon._info.CategoryType = category;
        var height = model.Height * scale;
        var unit = root.Add(new HeroInfo
        {
            mesh = body, sensor = body.Senses(sensorRadius), type = type, typeCategory = category, weapons = [weapon], target = marker.Add<ActionIndicator>(),
            infoPosition = body.Child("info", new(0, (height + 0.3f) / 0.7f, 0)).Transform, targetPoint = body.Child("aim", new(0, height * 0.5f, 0)).Transform,
            animationFireController = HeroKit.Rhythm, healthBarNewPrefab = () => new HealthBarController(), healthBarSizeFactor = 0.9f,
        });
        GroundMarks.Shadow(root, unit, radius * 1.5f);
        root.Add<Struck>();
        return unit;
    }
}

using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Attaches passives to the unit it sits on.</summary>
public sealed class PassivesManager : Component
{
    ObjectActor actor = null!;

    public List<PassiveEffectParameters> Passives { get; } = [];

    protected override void Created() => actor = Get<ObjectActor>()!;

    /// <summary>Attaches the passives that the passives document names for this hero.</summary>
    public void AttachHeroPassives()
    {
        if (Passives.Count > 0 || PassivesInfoUI.GetPassiveList(actor.heroType) is not { } list)
            return;
        Passives.AddRange(list);
        list.ForEach(CreateAndAddPassive);
    }

    public void CreateAndAddPassive(PassiveEffectParameters parameters)
    {
        if (PassiveWeaponEffectFactory.Create(parameters.Name) is not { } effect)
            return;
        effect.Started += (passive, affected) =>
        {
            actor.listOfPassivesOnMe.Add(passive);
            VisualEffectController.InstantiateTweenedText(actor, parameters.DisplayName, 2);
            foreach (var struck in affected)
            {
                VisualEffectController.InstantiateVisualEffect(struck, "VFX.Passive", default, parented: true, unique: true);
                if (parameters.Duration is { } seconds)
                    struck.ShowStatus($"weapon_{actor.heroType}_{Passives.IndexOf(parameters) + 1}", seconds, harms: struck.gameTeam != actor.gameTeam);
            }
        };
        effect.Ended += passive => actor.listOfPassivesOnMe.Remove(passive);
        effect.Setup(actor, parameters);
    }
}

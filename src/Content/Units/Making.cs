using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Short words for putting objects together.</summary>
static class Making
{
    extension(SceneObject parent)
    {
        public SceneObject Child(string name, Vector3 place = default)
        {
            var child = new SceneObject(name);
            child.Transform.SetParent(parent.Transform, keepWorld: false);
            child.Transform.LocalPosition = place;
            return child;
        }

        /// <summary>A child that shows a figure.</summary>
        public SceneObject Prop(string figure, Vector3 place = default, float scale = 1, float heading = 0)
        {
            var prop = parent.Child(figure, place);
            prop.Transform.LocalScale = new(scale);
            prop.Transform.LocalRotation = Turn.Heading(heading);
            var model = Figures.Get(figure);
            prop.Add(new Figure { Maker = () => model.Shape });
            return prop;
        }

        /// <summary>A child whose figure moves.</summary>
        public Animator Acting(string figure, Vector3 place = default, float scale = 1)
        {
            var actor = parent.Child(figure, place);
            actor.Transform.LocalScale = new(scale);
            actor.Prop(figure);
            return actor.Add(new Animator { Machine = Figures.Get(figure).Machine });
        }

        /// <summary>A child that isn't there until something switches it on.</summary>
        public SceneObject Hidden(string figure, Vector3 place = default, float scale = 1)
        {
            var prop = parent.Prop(figure, place, scale);
            prop.SetActive(false);
            return prop;
        }

        /// <summary>The object is heard whenever it shows, or as long as it does.</summary>
        public SceneObject Heard(string sound, bool goesOn = false)
        {
            parent.Add(new ImmediateWeaponSounds { mySounds = parent.Add(new WeaponSounds { clip = sound, loop = goesOn }) });
            return parent;
        }

        /// <summary>A child that notices units of both teams, camp creatures and coins around it.</summary>
        public SceneObject Senses(float radius)
        {
            var sensor = parent.Child("sensor");
            sensor.Add(new SphereCollider { IsSensor = true, Radius = radius, Notices = Units });
            sensor.Add<Sensor>();
            return sensor;
        }
    }

    /// <summary>Lower numbers belong to what outlives scenes.</summary>
    const int lastOfOthers = 99;

    static int lastView;

    /// <summary>What lies in a scene has the same number on every peer, because every peer builds it in the same order.</summary>
    public static void ForgetViews() => lastView = lastOfOthers;
    public static void SeenByAll(SceneObject item) => item.Add(new NetworkView { Id = ++lastView });

    /// <summary>Everything that fights, and what it may pick up.</summary>
    public static readonly int Units = Layers.Mask("TeamA", "TeamB", "TeamNeutral", "undefined", "coins");
}
